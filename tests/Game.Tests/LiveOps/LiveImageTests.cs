/*
 * Checks which picture LiveImage loads for a language. Each file has a colour of its own, so the
 * colour of the texture tells which one was taken.
 */
using SkiaSharp;
using Zarn.Game.Tests.Online;
using Zarn.LiveOps;

namespace Zarn.Game.Tests.LiveOps;

public sealed class LiveImageTests
{
    /// <summary>
    /// [LOCALE] becomes de-DE for German. French has no file and gets the red en-US one. A name
    /// without the tag is taken as it is, and a missing file gives a failed image with colour 0.
    /// </summary>
    [Theory]
    [InlineData("week_[LOCALE].png", LanguageID.German, 0xFF0000FF)]
    [InlineData("week_[LOCALE].png", LanguageID.French, 0xFFFF0000)]
    [InlineData("season.png", LanguageID.German, 0xFF00FF00)]
    [InlineData("none.png", LanguageID.German, 0u)]
    public void The_back_office_has_a_picture_for_each_language_or_an_English_one(string name, LanguageID language, uint color)
    {
        using OnlinePlay play = new();
        LocalizationDB.Init(language);
        string folder = Directory.CreateDirectory(Path.Combine(play.LeagueFolder, "images")).FullName;
        File.WriteAllBytes(Path.Combine(folder, "week_de-DE.png"), TestPicture.Png(SKColors.Blue));
        File.WriteAllBytes(Path.Combine(folder, "week_en-US.png"), TestPicture.Png(SKColors.Red));
        File.WriteAllBytes(Path.Combine(folder, "season.png"), TestPicture.Png(SKColors.Lime));

        using LiveImage image = play.Wait(play.Universe.LiveOps.Images.LoadZarnImageAsync(name));

        Assert.Equal(color == 0 ? LiveImageStatus.Failed : LiveImageStatus.Loaded, image.Status);
        Assert.Equal(new SKColor(color), TestPicture.ColorOf(image.Texture));
    }
}
