/*
 * Picks one gallery job by the shape of the command line and returns its result as the exit code.
 */
using System.Globalization;
using Zarn.Gallery;
using Zarn.Gallery.Sounds;

// Earlier arms win, so a lone "sounds" runs the check and isn't taken for a folder; three
// arguments throw.
return args switch
{
    ["bake", var content] => SceneBaker.Bake(content),
    ["sounds"] => SoundCheck.Run(),
    ["sounds", var folder] => SoundCheck.Run(folder),
    ["evening", var folder] => Evening.Record(folder),
    [] => Exhibition.Open("gallery"),
    [var folder] => Exhibition.Open(folder),
    [var folder, var filter] => Exhibition.Open(folder, filter),
    [var folder, var filter, var part, var parts] => Exhibition.Open(folder, filter, int.Parse(part, CultureInfo.InvariantCulture), int.Parse(parts, CultureInfo.InvariantCulture)),
    _ => throw new ArgumentException("FOLDER FILTER, then which part of how many"),
};
