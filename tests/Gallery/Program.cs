using Zarn.Gallery;

return args switch
{
    ["bake", var content] => SceneBaker.Bake(content),
    [] => Exhibition.Open("gallery"),
    [var folder] => Exhibition.Open(folder),
    [var folder, var filter, ..] => Exhibition.Open(folder, filter),
};
