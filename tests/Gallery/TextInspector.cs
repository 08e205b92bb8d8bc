using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.UI.Overlays;

namespace Zarn.Gallery;

/// <summary>Reads a stage as a player would and finds texts that are cut, run into each other or are hard to read.</summary>
internal static class TextInspector
{
    private const float LeastContrast = 4.5f;

    /// <summary>Large letters are read more easily.</summary>
    private const float LeastContrastOfLarge = 3, Large = 60;
    private const float Tolerance = 2;

    /// <summary>Texts of the game that are cut, leave the screen, or lie on one another.</summary>
    public static IEnumerable<string> LookForCollisions(Stage stage)
    {
        Toast[] toasts = [.. stage.Root.FindAll<Toast>()];
        // They pass over lists, which can be scrolled, and over nothing else.
        Label[] texts = [.. ReadableTexts(stage).Where(text => !(Scrolls(text) && IsUnder(toasts, text)))];
        Area canvas = new(0, 0, stage.Canvas.X, stage.Canvas.Y);
        for (int i = 0; i < texts.Length; i++)
        {
            Label text = texts[i];
            Area area = text.CanvasArea;
            if (text is LocalizedText && text.IsCut)
                yield return $"“{text.Text}” is cut";
            if (IsUnder(toasts, text))
                yield return $"“{text.Text}” lies under a toast";
            if (!Scrolls(text) && !canvas.Contains(area, Tolerance))
                yield return $"“{text.Text}” leaves the screen";
            for (int j = i + 1; j < texts.Length; j++)
            {
                if (LineOverlap(area, texts[j].CanvasArea))
                    yield return $"“{text.Text}” lies on “{texts[j].Text}”";
            }
        }
    }

    /// <summary>
    /// Texts whose colour is too close to what lies behind them. Disabled and faded ones aside, and those under a toast or the hand, which pass.
    /// </summary>
    public static IEnumerable<string> LookForPaleTexts(Stage stage)
    {
        Toast[] toasts = [.. stage.Root.FindAll<Toast>()];
        Label[] texts = [.. ReadableTexts(stage).Where(text => !IsUnder(toasts, text) && text.InteractableInTree && text.Effects is null
            && text.Color.GetColor() != Palette.TextDiamond5.GetColor()
            && text.FindAbove<Pressable>() is not ({ IsPointedAt: true } or { State: ControlState.Pressed }))];
        ColorSetting[] colors = [.. texts.Select(text => text.Color)];
        foreach (Label text in texts)
            text.Color = Color.Clear;
        using SKImage behind = Draw(stage);
        using SKPixmap pixels = behind.PeekPixels();
        for (int i = 0; i < texts.Length; i++)
        {
            texts[i].Color = colors[i];
            if (AverageBehind(stage, pixels, texts[i].CanvasArea) is not { } ground)
                continue;
            Color color = NightLook.ColorOn(texts[i], colors[i]);
            float contrast = ground.Mix(color with { A = 1 }, color.A).ContrastTo(ground);
            if (contrast < (texts[i].Style.Size >= Large ? LeastContrastOfLarge : LeastContrast))
                yield return $"“{texts[i].Text}” has a contrast of {contrast:0.0}";
        }
    }

    /// <summary>What a player reads, but for numbers, which may count.</summary>
    public static IEnumerable<string> Read(Stage stage) =>
        ReadableTexts(stage).Select(text => string.Concat(text.Text.Where(letter => !char.IsDigit(letter))));

    /// <summary>The stage as it is, in pixels that are canvas units.</summary>
    public static SKImage Draw(Stage stage)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(stage.Window.Size.Width, stage.Window.Size.Height));
        stage.DrawOn(surface.Canvas);
        return surface.Snapshot();
    }

    /// <summary>Visible texts that no popup or overlay lies on, and that aren't fading.</summary>
    private static Label[] ReadableTexts(Stage stage)
    {
        Element[] all = [.. stage.Root.FindAll<Element>()];
        int cover = Array.FindLastIndex(all, element => element.CatchesInput && element != stage.Root && element is not ScrollView
            // Some sheets leave the balances bright.
            && element.CanvasArea.Contains(new Area(0, element is Blocker ? BalanceHeader.BarHeight : 0, stage.Canvas.X, stage.Canvas.Y), Tolerance));
        Element? top = cover < 0 ? null : all[cover];
        // In a wide window a sheet covers its own screen alone.
        Sheet[] sheets = stage.IsWide ? [.. all.OfType<Sheet>()] : [];
        return [.. all.Skip(cover + 1).OfType<Label>()
            .Where(text => text.Text.Length > 0 && text is { Width: > 0, Height: > 0 } && IsSeen(text) && !(top?.Parent is { } parent && cover > 0 && !IsBelow(text, parent))
                && !sheets.Any(sheet => sheet.CanvasArea.Contains(text.CanvasArea) && !IsBelow(text, sheet)))];
    }

    private static bool IsUnder(Toast[] toasts, Label text) => toasts.Any(toast => !IsBelow(text, toast) && LineOverlap(toast.CanvasArea, text.CanvasArea));

    private static bool Scrolls(Label text) => text.FindAbove<ScrollView>() is not null;

    private static bool IsBelow(Element element, Element ancestor)
    {
        for (Element? above = element; above is not null; above = above.Parent)
            if (above == ancestor)
                return true;
        return false;
    }

    private static bool IsSeen(Element element)
    {
        Area area = element.CanvasArea;
        for (Element? above = element; above is not null; above = above.Parent)
        {
            if (above.Opacity < 1)
                return false;
            if (above.Mask.Cuts && !above.CanvasArea.Contains(area, Tolerance))
                return false;
        }
        return true;
    }

    private static bool LineOverlap(in Area a, in Area b) =>
        Math.Min(a.Right, b.Right) - Math.Max(a.Left, b.Left) > Tolerance && Math.Min(a.Bottom, b.Bottom) - Math.Max(a.Top, b.Top) > Tolerance;

    private static Color? AverageBehind(Stage stage, SKPixmap pixels, in Area area)
    {
        const int samples = 12;
        Color sum = default;
        int count = 0;
        for (int row = 0; row < samples; row++)
        {
            for (int column = 0; column < samples; column++)
            {
                Vector2 at = stage.ToPixels(new(area.Left + area.Width * (column + 0.5f) / samples, area.Top + area.Height * (row + 0.5f) / samples));
                if (at.X < 0 || at.Y < 0 || at.X >= pixels.Width || at.Y >= pixels.Height)
                    continue;
                SKColor pixel = pixels.GetPixelColor((int)at.X, (int)at.Y);
                sum = new(sum.R + pixel.Red / 255f, sum.G + pixel.Green / 255f, sum.B + pixel.Blue / 255f);
                count++;
            }
        }
        return count == 0 ? null : new(sum.R / count, sum.G / count, sum.B / count);
    }
}
