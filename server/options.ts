import { parseArgs } from 'node:util';

interface Option {
  type: 'string' | 'boolean';
  default?: string | boolean | string[];
  multiple?: boolean;
  /** What other programs alone say has none. */
  help?: string;
}

/** The client that starts and journeys build for themselves. */
export const ownClient = '.cache/client/app';

export const serverOptions = {
  port: { type: 'string', default: process.env['PORT'] ?? '4200', help: 'where the server listens' },
  /** Whoever reaches the address may use the server then, web sites too. */
  host: { type: 'string', help: 'an address of this machine; 0.0.0.0 lets in phones of your network' },
  fresh: { type: 'boolean', default: false, help: 'a world that is gone when the server stops' },
  /** Nothing happens by itself there. */
  scene: { type: 'string', default: '', help: '"bench" puts a thousand numbered posts before all others' },
  client: { type: 'string', default: ownClient },
  /** Another program shows the client, and says where. */
  quiet: { type: 'boolean', default: false },
} as const satisfies Record<string, Option>;

/** How to type the running command so that its options arrive. `tools/run.mjs` knows how it was typed. */
export const commandWith = (options: string): string =>
  `${process.env['TYPED_COMMAND'] ?? `node ${process.argv[1]}`} ${options}`;

export const portTaken = (port: number, next = port + 1): string =>
  `Something runs at port ${port} already. Take another one: ${commandWith(`--port ${next}`)}`;

/** Options that npm has kept, as they should stand after "--". A value after a space is left among the words. */
function keptByNpm(options: Record<string, Option>, words: string[]): string {
  const kept = Object.entries(options).flatMap(([name, { type }]) => {
    const value = process.env[`npm_config_${name}`];
    if (value === undefined) return [];
    return type === 'boolean' ? [`--${name}`] : [`--${name}`, value === 'true' ? (words.shift() ?? '…') : value];
  });
  return kept.join(' ');
}

function helpOf(options: Record<string, Option>, words: string): string {
  const lines = Object.entries(options)
    .filter(([, { help }]) => help)
    .map(([name, { type, help }]) => `  --${name}${type === 'string' ? ' …' : ''}`.padEnd(14) + help);
  return lines.length ? [commandWith(`${words}[options]`), ...lines].join('\n') : 'This command has no options.';
}

function end(text: string, status: number): never {
  console.log(text);
  process.exit(status);
}

/** What follows the command. Whoever asks for help, or for what there isn't, gets a few lines, and nothing happens. */
export function readOptions<const Options extends Record<string, Option>>(options: Options, allowPositionals = false) {
  const help = helpOf(options, allowPositionals ? '[words] ' : '');
  if (process.argv.includes('--help')) end(help, 0);
  const kept = keptByNpm(options, allowPositionals ? [] : process.argv.slice(2));
  if (kept)
    end(`npm keeps options for itself that stand before "--". This is how they arrive: ${commandWith(kept)}`, 1);
  try {
    return parseArgs({ options, allowPositionals });
  } catch (reason) {
    return end(`${(reason as Error).message}\n${help}`, 1);
  }
}
