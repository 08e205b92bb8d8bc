using System.Globalization;
using SDL;
using Zarn.Engine.Devices;

namespace Zarn.Engine.Windows;

/// <summary>Finds the place at which the window opens, and keeps it for the next start.</summary>
internal static unsafe class WindowPlace
{
    /// <summary>In a smaller window, texts would be cut. On a smaller screen it fills that.</summary>
    public const int SmallestWidth = 300, SmallestHeight = 480;

    private const float Ratio = 16f / 9;
    private const float ShareOfScreen = 0.9f;
    private const string Key = "Window";

    /// <summary>
    /// The place of the window the last time, moved onto the nearest screen, and whether it filled that. At first it fills nine tenths of
    /// the screen, with 16:9, or 9:16 on an upright screen.
    /// </summary>
    public static (SDL_Rect Place, Filling Filling) Find() => Last() ?? (First(), Filling.None);

    /// <summary>Keeps the place that the window has while it doesn't fill the screen.</summary>
    public static void Keep(SDL_Rect normal, Filling filling) =>
        Preferences.Set(Key, string.Create(CultureInfo.InvariantCulture, $"{normal.x} {normal.y} {normal.w} {normal.h} {filling}"));

    /// <summary>Puts the window, with its frame, as near to a place as the screen allows.</summary>
    /// <returns>The place that it got.</returns>
    public static SDL_Rect Put(SDL_Window* window, SDL_Rect place)
    {
        SDL_Rect screen = UsableScreen(SDL3.SDL_GetDisplayForRect(&place));
        int top, left, bottom, right;
        if (SDL3.SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right))
            screen = new SDL_Rect { x = screen.x + left, y = screen.y + top, w = screen.w - left - right, h = screen.h - top - bottom };
        place = Fit(place, screen);
        SDL3.SDL_SetWindowSize(window, place.w, place.h);
        SDL3.SDL_SetWindowPosition(window, place.x, place.y);
        return place;
    }

    /// <summary>Moves a place onto a screen, and cuts it where it is larger.</summary>
    internal static SDL_Rect Fit(SDL_Rect place, SDL_Rect screen)
    {
        int width = Math.Min(Math.Max(place.w, SmallestWidth), screen.w), height = Math.Min(Math.Max(place.h, SmallestHeight), screen.h);
        return new SDL_Rect
        {
            x = Math.Clamp(place.x, screen.x, screen.x + screen.w - width),
            y = Math.Clamp(place.y, screen.y, screen.y + screen.h - height),
            w = width,
            h = height,
        };
    }

    private static SDL_Rect First()
    {
        SDL_Rect screen = UsableScreen(SDL3.SDL_GetPrimaryDisplay());
        float ratio = screen.w >= screen.h ? Ratio : 1 / Ratio, height = ShareOfScreen * Math.Min(screen.h, screen.w / ratio);
        int width = (int)MathF.Round(height * ratio), rows = (int)MathF.Round(height);
        return Fit(new SDL_Rect { x = screen.x + (screen.w - width) / 2, y = screen.y + (screen.h - rows) / 2, w = width, h = rows }, screen);
    }

    private static (SDL_Rect Place, Filling Filling)? Last()
    {
        string[] parts = Preferences.GetText(Key).Split(' ');
        if (parts.Length is not (4 or 5))
            return null;
        int[] numbers = new int[4];
        for (int i = 0; i < numbers.Length; i++)
            if (!int.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
                return null;
        SDL_Rect place = new() { x = numbers[0], y = numbers[1], w = numbers[2], h = numbers[3] };
        _ = Enum.TryParse(parts.ElementAtOrDefault(4), ignoreCase: true, out Filling filling);
        return (Fit(place, UsableScreen(SDL3.SDL_GetDisplayForRect(&place))), filling);
    }

    private static SDL_Rect UsableScreen(SDL_DisplayID display)
    {
        SDL_Rect screen;
        return SDL3.SDL_GetDisplayUsableBounds(display, &screen) ? screen : new SDL_Rect { w = 1080, h = 1200 };
    }
}

/// <summary>How a window fills the screen.</summary>
internal enum Filling
{
    None,
    Maximised,
    FullScreen,
}
