using SkiaSharp;
using Zarn.Engine.Devices;
using Zarn.Engine.Windows;

namespace Zarn.Bench;

/// <summary>
/// The smallest possible program with the game's libraries: a window filled with one colour. Start-up times are compared with it.
/// </summary>
internal static class BareWindow
{
    public static int Open()
    {
        DateTime begun = DateTime.UtcNow;
        Folders.Data = Directory.CreateTempSubdirectory("zarn-bare-").FullName;
        using SdlWindow window = new("Bare");
        window.BeginDrawing()?.Clear(SKColors.Navy);
        window.EndDrawing();
        Console.WriteLine($"{StartUp.Picture} after {(DateTime.UtcNow - begun).TotalMilliseconds:0} ms");
        return 0;
    }
}
