using System.Globalization;
using SDL;
using Zarn.Engine.Devices;

namespace Zarn.Engine.Windows;

/// <summary>Finds the place at which the window opens, and keeps it for the next start.</summary>
internal static unsafe class WindowPlace
{
    public const int SmallestWidth = 300, SmallestHeight = 200;

    private const float Ratio = 16f / 9;
    private const float ShareOfScreen = 0.9f;
    private const string Key = "Window", Maximised = "maximised";

    /// <summary>
    /// The place of the window the last time, if its screen still exists, and whether it was maximised. Otherwise it fills nine tenths of
    /// the screen, with 16:9, or 9:16 on an upright screen.
    /// </summary>
    public static (SDL_Rect Place, bool IsMaximised) Find() => Last() ?? (First(), false);

    /// <summary>Keeps the place that the window has while it isn't maximised.</summary>
    public static void Keep(SDL_Rect normal, bool isMaximised)
    {
        string place = string.Create(CultureInfo.InvariantCulture, $"{normal.x} {normal.y} {normal.w} {normal.h}");
        Preferences.Set(Key, isMaximised ? $"{place} {Maximised}" : place);
    }

    private static SDL_Rect First()
    {
        SDL_Rect screen = UsableScreen(SDL3.SDL_GetPrimaryDisplay());
        float ratio = screen.w >= screen.h ? Ratio : 1 / Ratio, height = ShareOfScreen * Math.Min(screen.h, screen.w / ratio);
        int width = Math.Max(SmallestWidth, (int)MathF.Round(height * ratio)), rows = Math.Max(SmallestHeight, (int)MathF.Round(height));
        return new SDL_Rect { x = screen.x + (screen.w - width) / 2, y = screen.y + (screen.h - rows) / 2, w = width, h = rows };
    }

    private static (SDL_Rect Place, bool IsMaximised)? Last()
    {
        string[] parts = Preferences.GetText(Key).Split(' ');
        if (parts.Length is not (4 or 5))
            return null;
        int[] numbers = new int[4];
        for (int i = 0; i < numbers.Length; i++)
            if (!int.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
                return null;
        SDL_Rect place = new() { x = numbers[0], y = numbers[1], w = numbers[2], h = numbers[3] };
        SDL_Rect screen = UsableScreen(SDL3.SDL_GetDisplayForRect(&place));
        bool isVisible = place.w >= SmallestWidth && place.h >= SmallestHeight && place.w <= screen.w && place.h <= screen.h
            && place.x >= screen.x && place.y >= screen.y && place.x + place.w <= screen.x + screen.w && place.y + place.h <= screen.y + screen.h;
        return isVisible ? (place, parts is [.., Maximised]) : null;
    }

    private static SDL_Rect UsableScreen(SDL_DisplayID display)
    {
        SDL_Rect screen;
        return SDL3.SDL_GetDisplayUsableBounds(display, &screen) ? screen : new SDL_Rect { w = 1080, h = 1200 };
    }
}
