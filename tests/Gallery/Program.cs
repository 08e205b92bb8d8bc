using Zarn.Gallery;
using Zarn.Gallery.Sounds;

return args switch
{
    ["bake", var content] => SceneBaker.Bake(content),
    ["sounds"] => SoundCheck.Run(thorough: false),
    ["sounds", "all"] => SoundCheck.Run(thorough: true),
    ["evening", var folder] => Evening.Record(folder),
    [] => Exhibition.Open("gallery"),
    [var folder] => Exhibition.Open(folder),
    [var folder, var filter, ..] => Exhibition.Open(folder, filter),
};
