import {createSimulatorServer} from './server.ts';

const port = Number(process.env.PORT ?? 4000);

createSimulatorServer().listen(port, () => {
  console.log(`The simulated phone is at http://localhost:${port}`);
});
