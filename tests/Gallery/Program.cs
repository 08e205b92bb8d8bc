using SkiaSharp;
using Zarn.Engine;
using Zarn.Engine.Windows;
using Zarn.Gallery;
using Zarn.Localisation;
using Zarn.UI.Colors;

if (args is ["bake", var content])
{
    SceneBaker.Bake(content);
    return;
}

string folder = args.Length > 0 ? args[0] : "gallery";
string filter = args.Length > 1 ? args[1] : "";
Directory.CreateDirectory(folder);
LocalizationDB.Init(LanguageID.English);
foreach (Picture picture in typeof(Picture).Assembly.GetTypes()
    .Where(t => t.IsAssignableTo(typeof(IPictures)) && !t.IsInterface)
    .SelectMany(t => ((IPictures)Activator.CreateInstance(t)!).All)
    .Where(p => p.Name.Contains(filter, StringComparison.Ordinal)))
{
    foreach (bool light in picture.AlsoLight ? new[] { false, true } : [false])
    {
        if (light != ColorPalettes.IsLight) ColorPalettes.ToggleColorPalette();
        using MemoryWindow window = new((int)picture.Size.X, (int)picture.Size.Y);
        using Stage stage = new(window, new ManualTime(), picture.Size) { Background = Palette.BackGround };
        Element element = picture.Build();
        stage.Root.Children.Add(element);
        stage.Step(TimeSpan.FromSeconds(0.02));
        picture.Then?.Invoke(stage, element);
        for (int i = 0; i < 50; i++) stage.Step(TimeSpan.FromSeconds(0.02));
        using SKImage image = window.Snapshot();
        using SKData png = image.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(Path.Combine(folder, $"{picture.Name}{(light ? "-light" : "")}.png"), png.ToArray());
    }
}
