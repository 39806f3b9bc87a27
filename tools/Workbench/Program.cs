/*
 * Passes the command-line arguments to Command.Run, whose result becomes the exit code.
 */
using WindingKeep.Workbench;

return Command.Run(args);
