Pod::Spec.new do |s|
  s.name = 'PageData'
  s.version = '1.0.0'
  s.summary = 'Deletes what the web pages inside the app have left on the phone'
  s.license = 'UNLICENSED'
  s.author = 'The makers of the app'
  s.homepage = 'https://example.com'
  s.platforms = {:ios => '16.4'}
  s.swift_version = '5.9'
  s.source = {git: ''}
  s.static_framework = true
  s.source_files = '**/*.swift'
  s.dependency 'ExpoModulesCore'
end
