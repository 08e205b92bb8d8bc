/*
 * Checks how colours are found: by theme overrides, by the dark or light look, on pictures of the
 * night and through tags in texts. Themes and the look are static state, which the tests change
 * through ColorPaletteRuntime and ColorPalettes and then read by GetColor or from the pixels of a
 * drawn window.
 */
using SkiaSharp;
using Zarn.Engine.Devices;

namespace Zarn.Game.Tests.UI;

public sealed class ColorTests : IDisposable
{
    private static readonly Color _red = Color.Rgb(0xFF0000), _blue = Color.Rgb(0x0000FF);

    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void The_first_override_whose_theme_is_on_replaces_a_colour()
    {
        // The order here decides, not that of activation: with B on it is blue, and once A is on
        // too it is red.
        ColorSwatchAsset swatch = new("Sign", Color.White, new ThemeOverride("A", _red), new ThemeOverride("B", _blue));
        List<string> told = [];
        ColorPaletteRuntime.ThemeActiveChanged += (theme, active) => told.Add($"{theme} {active}");
        Assert.Equal(Color.White, swatch.GetColor());
        ColorPaletteRuntime.ActivateTheme("B");
        ColorPaletteRuntime.ActivateTheme("B");
        Assert.Equal(_blue, swatch.GetColor());
        ColorPaletteRuntime.ActivateTheme("A");
        Assert.Equal(_red, swatch.GetColor());
        ColorPaletteRuntime.DeactivateAllThemes();
        Assert.Equal(Color.White, swatch.GetColor());
        // The second activation of B is not told, and the themes go off in the order in which they
        // came on.
        Assert.Equal(["B True", "A True", "B False", "A False"], told);
    }

    [Fact]
    public void The_chosen_look_is_there_again_after_a_start()
    {
        ColorPalettes.ToggleColorPalette();
        // Flush has to come before the reset, which plays the new start: afterwards the look is
        // known only from the preferences.
        Preferences.Flush();
        Statics.Reset();
        Assert.False(ColorPalettes.IsLight);
        ColorPalettes.Restore();
        Assert.True(ColorPalettes.IsLight);
    }

    [Fact]
    public void The_keyboard_s_ring_stands_out_from_a_picture_of_the_night_in_the_light_look_too()
    {
        Element onNight = new(), elsewhere = new();
        _player.Show(new NightLook { Children = [onNight] });
        _player.Show(elsewhere);
        // Taken before the look changes, as the same palette entry gives another colour
        // afterwards.
        Color dark = Palette.TextDiamond1.GetColor();
        ColorPalettes.ToggleColorPalette();
        Assert.Equal(dark, NightLook.ColorOn(onNight, Palette.TextDiamond1));
        Assert.Equal(Palette.TextDiamond1.GetColor(), NightLook.ColorOn(elsewhere, Palette.TextDiamond1));
    }

    /// <summary>Colours are looked up at every drawing, so a text needn't be set again when the look changes.</summary>
    [Fact]
    public void Texts_use_the_palette_by_tags_and_follow_the_look()
    {
        TextColorTags.Publish();
        _player.Show(new LocalizedText(TextData.Markup("[c_Negative]MMMM[/c]"), TextStyle.Hero));
        Assert.Contains(Palette.Negative.GetColor(), Drawn());
        ColorPalettes.ToggleColorPalette();
        Assert.Contains(Palette.Negative.GetColor(), Drawn());
    }

    /// <summary>
    /// The colours are compared exactly, so at least one pixel must be wholly covered by a letter
    /// and not blended at its edge.
    /// </summary>
    private HashSet<SKColor> Drawn()
    {
        using SKBitmap picture = _player.Look();
        return [.. picture.Pixels];
    }
}
