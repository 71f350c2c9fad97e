Pod::Spec.new do |s|
  s.name = 'FirmwareTransfer'
  s.version = '1.0.0'
  s.summary = 'Sends firmware to a sensor in its bootloader'
  s.license = 'UNLICENSED'
  s.author = 'The makers of the app'
  s.homepage = 'https://example.com'
  s.platforms = {:ios => '16.4'}
  s.swift_version = '5.9'
  s.source = {git: ''}
  s.static_framework = true
  s.source_files = '**/*.swift'
  s.dependency 'ExpoModulesCore'
  s.dependency 'NordicDFU', '~> 4.16'
end
