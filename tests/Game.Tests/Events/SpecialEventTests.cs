/*
 * Checks on rendered screens how the pictures of a special event change the layout. Both tests
 * first offer a small picture through RemoteSprites, then show an element in a test player and
 * wait until the picture has come. One then reads a pixel of the band, the other measures how far
 * the total in the summary has moved.
 */
using SkiaSharp;
using Zarn.Engine.Devices;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Panels;
using Zarn.GameCenter;
using Zarn.Results.Summary;
using Zarn.SportsData;
using Zarn.UI.Pictures;

namespace Zarn.Game.Tests.Events;

public sealed class SpecialEventTests
{
    /// <summary>Without the plain band the logo would cover the teams or the name.</summary>
    [Theory]
    [InlineData("title", true)]
    [InlineData("", false)]
    public void Logos_without_a_picture_of_their_own_lie_on_a_plain_band(string logo, bool isPlain)
    {
        using UI.Player player = new();
        OfferPicture();
        ZarnEvent contest = new EventWeekend().Add("Sunday Special", 66, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[0];
        Element band = player.Show(new Element { Place = Place.Top(height: 152), Children = [EventBands.Make(contest with { EventCategory = ZarnEventCategory.Special, UIData = new UIData { TitleImage = logo } })] });
        // Only a named logo has a picture to wait for. The short wait after it lets the band be
        // drawn with the picture before the screen is read.
        player.WaitUntil(() => !isPlain || RemoteSprites.Find(logo) is not null);
        player.Wait(0.1);

        using SKBitmap picture = player.Look();
        // The point lies 300 canvas units to the right of the band's centre and is converted,
        // since the screenshot is read in pixels.
        System.Numerics.Vector2 middle = player.Stage.ToPixels(band.CanvasArea.Centre + new System.Numerics.Vector2(300, 0));
        Assert.Equal(isPlain, picture.GetPixel((int)middle.X, (int)middle.Y) == (SKColor)Palette.Default_3.GetColor());
    }

    [Theory]
    [InlineData("title", 152)]
    [InlineData("", 0)]
    public void The_summary_makes_room_for_a_picture_once_it_has_come(string name, float room)
    {
        using UI.Player player = new();
        OfferPicture();
        GameExample example = GameExample.SecondQuarter();
        ZarnEvent special = example.Event with { EventCategory = ZarnEventCategory.Special, UIData = new UIData { BackgroundImage = name } };

        float usual = TotalOf(example.Event);
        // The same game is shown with and without the special event's data, so the difference is
        // the picture's room alone: 152, or 0 without a name.
        Assert.Equal(usual + room, TotalOf(special));

        float TotalOf(ZarnEvent shown)
        {
            EventSummary summary = player.Show(new EventSummary(shown, example.Services));
            player.WaitUntil(() => shown == example.Event || room == 0 || RemoteSprites.Find(name) is not null);
            player.Wait(0.1);
            return summary.Find<BigNumber>()!.CanvasArea.Top;
        }
    }

    private static void OfferPicture()
    {
        string file = Path.Combine(Folders.Data, "title.png");
        using (SKBitmap white = new(8, 8))
        using (SKData png = white.Encode(SKEncodedImageFormat.Png, 100))
            File.WriteAllBytes(file, png.ToArray());
        // The tests call the picture "title" while the lookup answers to "title.png". FindFile is
        // static, so it is set before anything is shown.
        RemoteSprites.FindFile = name => Task.FromResult<string?>(name == "title.png" ? file : null);
    }
}
