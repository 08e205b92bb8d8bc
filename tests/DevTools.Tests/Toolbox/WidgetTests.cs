/*
 * Tries out small widgets on a client stage: the line-up summary, a colour blender, swipe
 * detection, a position list and a folding field. Most tests add a widget to the stage's root,
 * advance time so that it is laid out or animated, and then compare texts, areas or reported
 * values. Where a widget reports through a callback or event, the values are collected in a list
 * called told, which also reveals reports that should not have come.
 */
using System.Numerics;
using Zarn.DevTools.Toolbox.Widgets;
using Zarn.Game.Tests;
using Zarn.SportsData;
using Zarn.Store.Cards;
using Zarn.UI.Colors;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class WidgetTests : IDisposable
{
    private readonly ClientStage _client = new();

    public void Dispose() => _client.Dispose();

    [Fact]
    public void Both_teams_are_told_home_side_first()
    {
        EventLineUpSummary summary = new(TeamsDatas.GetTeamDataById(TeamId.GB)!, TeamsDatas.GetTeamDataById(TeamId.NYJ)!) { Place = Place.Top() };
        _client.Stage.Root.Children.Add(summary);
        _client.Run(0.1);
        Label[] texts = [.. summary.FindAll<Label>()];
        Assert.Equal([TeamsDatas.GetTeamDataById(TeamId.GB)!.TeamName, TeamsDatas.GetTeamDataById(TeamId.NYJ)!.TeamName], [texts[1].Text, texts[4].Text]);
        Assert.True(texts[4].CanvasArea.Left > texts[1].CanvasArea.Right);
    }

    [Fact]
    public void A_mixture_goes_by_the_weights_of_its_colours_and_follows_the_look()
    {
        Color red = Color.Rgb(0xFF0000), blue = Color.Rgb(0x0000FF);
        // Weighted average: three parts red and one part blue give 3/4 and 1/4. White is the
        // answer when there is nothing to divide by, either without colours or with weights that
        // cancel out, as 1 and -1 do.
        Assert.Equal(new Color(0.75f, 0, 0.25f), new ColorBlender(new(red, 3), new(blue, 1)).GetColor());
        Assert.Equal(Color.White, new ColorBlender().GetColor());
        Assert.Equal(Color.White, new ColorBlender(new(red, 1), new(blue, -1)).GetColor());

        ColorBlender sign = new(new WeightedColor(Palette.TextDiamond1, 1));
        Color dark = sign.GetColor();
        List<Color> told = [];
        sign.ColorChanged += told.Add;
        // The blender holds a palette entry and not a fixed colour, so switching the look changes
        // its result and raises ColorChanged.
        ColorPalettes.ToggleColorPalette();
        Assert.NotEqual(dark, sign.GetColor());
        // Red goes in front and the palette colour loses its weight, which leaves pure red. The
        // mixture in between isn't reported, and neither is the second forced update, which finds
        // the same colour.
        sign.WeightedColors.Insert(0, red, 1);
        sign.WeightedColors.SetWeight(1, 0);
        sign.ForceUpdateColor();
        sign.ForceUpdateColor();
        Assert.Equal([ColorPalettes.GetColorFor(ColorTypeName.TextDiamond1), new Color(1, 0, 0)], told);
        // An index beyond the end appends: the entry lands at 2, not 6.
        sign.WeightedColors.Insert(6, blue, 2);
        Assert.Equal(2, sign.WeightedColors[2].Weight);
        // Five more colours bring the list to eight, its limit; the ninth throws.
        for (int i = 3; i < 8; i++)
            sign.WeightedColors.Add(blue, 1);
        Assert.Throws<ArgumentException>(() => sign.WeightedColors.Add(blue, 1));
    }

    [Fact]
    public void A_swipe_tells_which_way_the_finger_went_if_it_went_far_enough()
    {
        List<int> told = [];
        Element page = new() { Place = Place.Fill() };
        SwipeGroup swipes = page.Add(new SwipeGroup(told.Add));
        _client.Stage.Root.Children.Add(page);
        _client.Run(0.1);

        // From right to left tells 1, from left to right -1. The third swipe covers just 10 units
        // and the fourth runs along the other axis, so neither tells anything until UpAndDown is
        // set.
        Swipe(new(400, 450), new(150, 450));
        Swipe(new(150, 450), new(400, 450));
        Swipe(new(150, 450), new(160, 450));
        Swipe(new(150, 200), new(150, 750));
        Assert.Equal([1, -1], told);
        swipes.UpAndDown = true;
        Swipe(new(150, 200), new(150, 750));
        Assert.Equal([1, -1, 1], told);

        // Multiplies by ten to set this listener's reports apart: 1 and 10 come from the same
        // swipe, with the constructor's listener first.
        Action<int> late = way => told.Add(10 * way);
        swipes.RegisterToSwipe(late);
        Swipe(new(400, 450), new(150, 450));
        swipes.UnregisterFromSwipe(late);
        Swipe(new(400, 450), new(150, 450));
        swipes.UnregisterFromAllListeners();
        Swipe(new(400, 450), new(150, 450));
        Assert.Equal([1, -1, 1, 1, 10, 1], told);
    }

    [Fact]
    public void A_list_of_positions_closes_with_the_choice_and_tells_only_a_new_one()
    {
        List<CardPosition> told = [];
        PositionForDropDown field = new([CardPosition.QB, CardPosition.K], TextData.Literal("Which?"));
        field.OnValueChanged += told.Add;
        _client.Stage.Root.Children.Add(field);
        PlainButton caption = field.Find<PlainButton>()!;
        // Choosing K a second time still closes the list but isn't told, so three choices give two
        // reports.
        foreach (CardPosition position in (CardPosition[])[CardPosition.K, CardPosition.K, CardPosition.QB])
        {
            caption.Click();
            // While the list is open the caption shows the prompt, and once closed the chosen
            // position.
            Assert.Equal((true, "Which?"), (field.IsOpen, caption.Find<Label>()!.Text));
            field.FindAll<PlainRow>().First(row => row.Find<PositionDropdownItem>()!.CardPosition == position).Click();
            Assert.Equal((false, position, $"{CardLocalizationHelper.GetPosition(position)}"), (field.IsOpen, field.Value, caption.Find<Label>()!.Text));
        }
        Assert.Equal([CardPosition.K, CardPosition.QB], told);
    }

    [Fact]
    public void What_is_below_a_folding_field_follows_it_and_turns_back_where_it_is()
    {
        GameCenterVisualFeed feed = new(TeamsDatas.GetTeamDataById(TeamId.NYJ)!, TeamsDatas.GetTeamDataById(TeamId.GB)!);
        Element below = new() { Height = 50 };
        _client.Stage.Root.Children.Add(new Column { Place = Place.Top(), Gap = 20, Children = [feed, below] });
        _client.Run(0.1);
        feed.IsOpen = true;
        _client.Run(0.125);
        float halfOpen = below.CanvasArea.Top;
        Assert.InRange(halfOpen, 80, 140);
        // Turned back in mid-motion: the element below has to move up from where it stands, not
        // jump to the fully open place first.
        feed.IsOpen = false;
        _client.Run(0.05);
        Assert.InRange(below.CanvasArea.Top, 50, halfOpen);
        _client.Run(0.3);
        // A closed field takes up no room, and the column's gap of 20 disappears with it.
        Assert.Equal(0, below.CanvasArea.Top);
    }

    /// <summary>Swipes slowly, so that only the distance counts and not the speed. Points are the window's.</summary>
    private void Swipe(Vector2 from, Vector2 to)
    {
        _client.Stage.Input.PointerPressed(from.X, from.Y);
        for (float share = 0.1f; share < 1; share += 0.1f)
        {
            Vector2 at = Vector2.Lerp(from, to, share);
            _client.Stage.Input.PointerMoved(at.X, at.Y);
            _client.Run(0.1);
        }
        // The loop stops at nine tenths, so this move reaches the exact end point. Resting there
        // before the release takes the speed out of the gesture.
        _client.Stage.Input.PointerMoved(to.X, to.Y);
        _client.Run(0.5);
        _client.Stage.Input.PointerReleased(to.X, to.Y);
        _client.Run(0.1);
    }
}
