/*
 * Uses the controls of the interface as a player would and checks what they report and show. A
 * test puts a control into the window with Show, acts on it by presses, swipes or keys, lets time
 * pass with Wait, and then compares counters or lists that callbacks have filled, or what can be
 * seen. Player takes places in canvas units, whereas the stage's own Input takes pixels, so places
 * are converted with ToPixels before they go there.
 */
using System.Globalization;
using System.Numerics;
using SkiaSharp;
using Zarn.Shop.Collection;
using Zarn.Store.Cards;
using Zarn.UI.Avatars;
using Zarn.UI.Behaviours;
using Zarn.UI.Cards;
using Zarn.UI.Fields;
using Zarn.UI.Football;
using Zarn.UI.Overlays;
using Zarn.UI.Tabs;

namespace Zarn.Game.Tests.UI;

public sealed class ControlTests : IDisposable
{
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_long_press_is_no_click_besides()
    {
        int clicks = 0, holds = 0;
        Button button = _player.Show(new Button(Texts.Popup_Ok) { Press = () => clicks++ });
        _player.Press(button.CanvasArea.Centre, holding: 0.7);
        Assert.Equal(1, clicks);

        // Without this behaviour a press of 0.7 seconds was a click. With it the same press counts
        // as a hold alone, and a short one is still a click.
        button.Add(new LongPress(() => holds++));
        _player.Press(button.CanvasArea.Centre, holding: 0.7);
        Assert.Equal((1, 1), (clicks, holds));
        _player.Press(button);
        Assert.Equal((2, 1), (clicks, holds));
    }

    [Fact]
    public void Tabs_are_chosen_by_press_by_swipe_and_silently()
    {
        List<int> chosen = [];
        SegmentedTabs tabs = new(Texts.Events_Upcoming, Texts.Events_MyEvents, Texts.Events_Past);
        tabs.Chosen += chosen.Add;
        _player.Show(new Element { Place = Place.Fill(), Children = [new PanelStrip(tabs, _ => new Element()), tabs] });
        Assert.True(tabs.SubMenuButtons[0].IsActive);

        _player.Press(Texts.Events_MyEvents);
        // The tab is already chosen, so nothing is reported a second time.
        _player.Press(Texts.Events_MyEvents);
        Assert.Equal([1], chosen);

        _player.Swipe(new(800, 900), new(500, 900));
        // The first swipe went from tab 1 to the last, 2. This one has nowhere to go and reports
        // nothing.
        _player.Swipe(new(800, 900), new(500, 900));
        Assert.Equal([1, 2], chosen);
        // A swipe of 100 is too short to change the tab; the one of 300 below is enough.
        _player.Swipe(new(500, 900), new(600, 900));
        Assert.Equal(2, tabs.Current);
        _player.Swipe(new(500, 900), new(800, 900));
        Assert.Equal([1, 2, 1], chosen);

        // Moves the mark without raising Chosen, so the list stays as it was.
        tabs.OnSwapToMenu(0);
        Assert.Equal([1, 2, 1], chosen);
        Assert.Equal([true, false, false], tabs.SubMenuButtons.Select(tab => tab.IsActive));

        // There are only three tabs. An index outside them leaves none active instead of failing.
        tabs.OnSwapToMenu(7);
        Assert.DoesNotContain(tabs.SubMenuButtons, tab => tab.IsActive);
    }

    [Fact]
    public void Tabs_are_equally_wide_unless_their_texts_need_the_room()
    {
        SegmentedTabs few = _player.Show(new SegmentedTabs(Texts.Events_Upcoming, Texts.Events_Past));
        Assert.All(few.SubMenuButtons, tab => Assert.Equal(500, tab.Width));

        SegmentedTabs many = _player.Show(new SegmentedTabs("Featured Bundles Cards Adrenaline Anything-that-is-long".Split(' ').Select(TextData.Literal)));
        // The last text is the longest and the one at 2, "Cards", the shortest. The sum must stay
        // 1000, so what one tab gains the others give up.
        Assert.True(many.SubMenuButtons[^1].Width > many.SubMenuButtons[2].Width);
        Assert.Equal(1000, many.SubMenuButtons.Sum(tab => tab.Width), 0.1f);
    }

    [Fact]
    public void A_switch_tells_of_changes_except_silent_ones()
    {
        List<bool> told = [];
        SliderToggle toggle = new();
        toggle.OnToggle += told.Add;
        _player.Show(toggle);
        // Leaves the switch on, so the first press that is told turns it off. Setting IsOn to the
        // value it has, and pressing while it is not interactable, add nothing.
        toggle.SetValueWithoutNotify(true);
        Assert.Empty(told);
        _player.Press(toggle);
        _player.Press(toggle);
        toggle.IsOn = true;
        toggle.Interactable = false;
        _player.Press(toggle);
        Assert.Equal([false, true], told);
    }

    [Fact]
    public void Even_the_shortest_press_is_animated_to_its_end()
    {
        Button button = _player.Show(new Button(Texts.Popup_Ok) { Press = static () => { } });
        Vector2 at = _player.Stage.ToPixels(button.CanvasArea.Centre);
        _player.Stage.Input.PointerPressed(at.X, at.Y);
        // Released before any frame has run. If the look followed only the state at each frame,
        // the press would never be seen.
        _player.Stage.Input.PointerReleased(at.X, at.Y);
        List<Color> seen = [];
        for (int frame = 0; frame < 12; frame++)
        {
            _player.Wait(0.02);
            using SKBitmap picture = _player.Look();
            // Scales the point (12, 56) of a canvas of 1080 by 1920 to the picture: at a width of
            // 540, x is 6.
            SKColor ground = picture.GetPixel(picture.Width * 12 / 1080, picture.Height * 56 / 1920);
            // Cuts off the alpha, which SKColor keeps in the highest byte.
            seen.Add(Color.Rgb((uint)ground & 0xFFFFFF));
        }
        // A frame may miss the exact peak of the animation, so a colour very close to the pressed
        // one is enough.
        Assert.Contains(seen, color => color.ContrastTo(Palette.ButtonPressed.GetColor()) < 1.05f);
        Assert.Equal(Palette.ButtonIdle.GetColor(), seen[^1]);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_button_shows_that_the_pointer_is_over_it_and_whether_it_is_disabled(bool isLight)
    {
        if (isLight)
            ColorPalettes.ToggleColorPalette();
        CurrencySymbol coins = new(Material.Icons.MaterialIconKind.CircleMultiple, Palette.Soft, 0);
        ButtonBase[] kinds =
        [
            new Button(Texts.Popup_Ok), new Button(Texts.Popup_Ok, ButtonKind.Quiet), new IconButton(Material.Icons.MaterialIconKind.Close, IconButtonGround.OverPicture), new Toggle(true), new Link(Texts.Popup_Ok),
            new Balance(coins), new PictureButton(new AvatarFrame(88), 44) { Width = 88, Height = 88 }, new TeamField(TeamExamples.Kites, ""), new Tile(new AvatarFrame(88), Texts.Popup_Ok), new ListRow(Texts.Popup_Ok),
        ];
        foreach (ButtonBase button in kinds)
        {
            button.Pressed += static () => { };
            _player.Show(button);
            byte[] atRest = Look();
            button.PointedAt(true);
            byte[] pointedAt = Look();
            // The pointer is still over the button here, so this picture is compared with the one
            // at rest.
            button.Interactable = false;
            byte[] outOfUse = Look();
            Assert.False(atRest.SequenceEqual(pointedAt), $"{button.GetType().Name} overlooks the pointer.");
            Assert.False(atRest.SequenceEqual(outOfUse), $"{button.GetType().Name} looks as if it could be pressed.");
            // Otherwise the next button would share the window with this one.
            button.Destroy();
        }

        byte[] Look()
        {
            // Gives the change of look time to finish before the picture is taken.
            _player.Wait(0.2);
            using SKBitmap picture = _player.Look();
            // Bytes is a copy and outlives the picture, which is disposed of on return.
            return picture.Bytes;
        }
    }

    [Fact]
    public void A_press_anywhere_on_a_row_turns_its_switch()
    {
        SliderToggle toggle = new();
        _player.Show(new ListRow(Texts.SignIn_Name) { Switch = toggle });
        _player.Press(Texts.SignIn_Name);
        Assert.True(toggle.IsOn);
        // The switch lies within the row. If both took this press, it would turn twice and stay
        // on.
        _player.Press(toggle);
        Assert.False(toggle.IsOn);
        _player.Tab();
        _player.Enter();
        Assert.True(toggle.IsOn);
    }

    /// <summary>Many players press everything twice. They would never get a switch on, or see what is folded up or on a card's back.</summary>
    [Fact]
    public void A_double_press_turns_things_over_once()
    {
        SliderToggle alone = new(), inRow = new();
        FoldingRow row = new(Texts.SignIn_Name, default, static () => new Element { Height = 100 });
        FoldingPanel panel = new(new Element { Place = Place.Top(height: 200) }, static () => new Element { Height = 100 });
        Card card = new(CollectionExample.Thorne.GetFace(), 312);
        CardButton turned = new(card) { Press = () => card.Turn() };
        (Element Pressed, Func<bool> IsTurned)[] all =
        [
            (alone, () => alone.IsOn),
            (new ListRow(Texts.SignIn_Name) { Switch = inRow }, () => inRow.IsOn),
            (row, () => row.Opened),
            (panel, () => panel.Opened),
            (turned, () => card.TurnsToBack),
        ];
        // A second press that counted would turn each of them back, and isTurned would be false.
        foreach ((Element pressed, Func<bool> isTurned) in all)
        {
            _player.Show(pressed);
            PressTwice(pressed);
            Assert.True(isTurned(), pressed.Name);
            pressed.Destroy();
        }
    }

    [Fact]
    public void A_double_press_opens_a_page_of_the_web_once()
    {
        int opened = 0;
        // The counter rises as the address is made, so it tells how often a page was opened.
        Link link = _player.Show(new Link(Texts.Popup_Ok) { Press = () => Browser.Open($"https://zarn.game/{++opened}") });
        PressTwice(link);
        Assert.Equal(1, opened);
        _player.Press(link);
        Assert.Equal(2, opened);
    }

    [Fact]
    public void Pages_are_chosen_by_their_dots_and_by_arrows()
    {
        PageDots dots = new(4);
        // The dots only report the wish; the mark moves because this handler sets Current.
        dots.Chosen += page => dots.Current = page;
        _player.Show(dots);
        // The centre of four dots lies between pages 1 and 2, so 48 to the right meets the last,
        // 3.
        _player.Press(dots.CanvasArea.Centre + new Vector2(48, 0));
        Assert.Equal(3, dots.Current);
        _player.Tab();
        _player.Stage.Input.KeyDown(Engine.Input.Key.Left, Engine.Input.KeyModifiers.None);
        _player.Wait(0.02);
        Assert.Equal(2, dots.Current);
    }

    [Fact]
    public void A_slider_follows_the_finger_within_its_limits()
    {
        Slider slider = new(value: 2, minimum: 1, maximum: 3) { Place = Place.At(100, 100, 456, 72) };
        List<float> told = [];
        slider.Changed += told.Add;
        _player.Show(slider);
        _player.Press(new Vector2(428, 136));
        // Fits a track that begins 28 inside each end: (428 - 128) / 400 = 0.75, and 1 + 0.75 * 2
        // = 2.5.
        Assert.Equal(2.5f, slider.Value, 0.01f);
        _player.Swipe(new(428, 136), new(900, 136));
        Assert.Equal(3, slider.Value);
        Assert.Equal(3, told[^1]);
        // The silent way keeps to the limits too: 0 becomes 1, while the last value told is still
        // 3.
        slider.SetValueWithoutNotify(0);
        Assert.Equal((1, 3), (slider.Value, told[^1]));
    }

    [Fact]
    public void A_drop_down_offers_its_options_and_reports_only_changes()
    {
        List<int> told = [];
        DropdownCustom weeks = new();
        weeks.OnValueChanged += told.Add;
        // Without options the value stays 0 and nothing is told.
        weeks.Value = 4;
        Assert.Equal(0, weeks.Value);
        weeks.AddOptions([.. Enumerable.Range(1, 3).Select(week => new DropdownCustom.OptionData(TextData.Literal($"Week {week}"), TextData.Literal($"Oct {week}")))]);
        // Beyond the three options the last one is taken, index 2. The repetition below is no
        // change and is not told.
        weeks.Value = 7;
        weeks.Value = 7;
        Assert.Equal([2], told);

        _player.Show(weeks);
        _player.Press(weeks);
        _player.Press(TextData.Literal("Week 2"));
        Assert.Equal([2, 1], told);
        // The chosen option shows its second text, and the list with the others has closed.
        Assert.True(_player.Sees(TextData.Literal("Oct 2")));
        Assert.False(_player.Sees(TextData.Literal("Week 1")));
    }

    [Fact]
    public void A_countdown_shows_each_of_its_seconds_and_then_acts()
    {
        int finished = 0;
        CountDownToAction countdown = new(static left => TextData.Value(left));
        countdown.OnCountDownFinished += () => finished++;
        countdown.SetCountDown(90);
        _player.Show(countdown);
        Assert.True(_player.Sees(TextData.Value(90)));
        // 4.5 seconds are left and 5 is shown, so a begun second counts as a whole one.
        _player.Wait(85.5);
        Assert.True(_player.Sees(TextData.Value(5)));
        countdown.SetCountDown(0);
        _player.Wait(5);
        Assert.True(_player.Sees(TextData.Value(0)));
        Assert.Equal(1, finished);

        countdown.SetCountDown(5);
        // Stopped before its end, it must not finish later: the count stays at 1 through the next
        // 10 seconds.
        countdown.StopCountDown();
        _player.Wait(10);
        Assert.Equal(1, finished);
    }

    [Fact]
    public void An_impression_lasts_from_when_it_is_seen_whole_until_nothing_is_left()
    {
        List<double> seconds = [];
        // The entry lies from 800 to 1200 in a view 1000 high. At offset 0 only its upper half is
        // seen, so the first 3 seconds don't count.
        Element entry = new() { Height = 400, Behaviours = [new ImpressionTracker(time => seconds.Add(Math.Round(time.TotalSeconds)))] };
        ScrollView view = new() { Place = Place.Top(height: 1000), Content = new Column { Children = [new Element { Height = 800 }, entry, new Element { Height = 3000 }] } };
        _player.Show(view);
        _player.Wait(3);
        // The view now covers 500 to 1500 and thus the whole entry, so the time begins.
        view.Offset = new(0, 500);
        _player.Wait(3);
        // A part, from 900 to 1200, is still in sight, and the time goes on: 3 + 2 = 5 seconds,
        // reported once the entry has gone.
        view.Offset = new(0, 900);
        _player.Wait(2);
        Assert.Empty(seconds);
        view.Offset = new(0, 1300);
        _player.Wait(2);
        view.Offset = new(0, 500);
        _player.Wait(3);
        Assert.Equal([5], seconds);

        // When the element is shown again, a new time begins. Hiding the element ends it.
        view.Active = false;
        view.Active = true;
        _player.Wait(4.2);
        view.Active = false;
        Assert.Equal([5, 3], seconds);
    }

    [Fact]
    public void An_error_in_a_field_disappears_when_its_text_changes()
    {
        FormField name = new(Texts.SignIn_Name, new TextField { MaxLength = 15 });
        _player.Show(name);
        name.Error = Texts.SignIn_NameTaken;
        _player.Wait(0.02);
        Assert.True(_player.Sees(Texts.SignIn_NameTaken));

        // The press gives the field the focus, without which the typed text would not reach it.
        _player.Press(name.Input);
        _player.Type("Juno");
        Assert.Equal("Juno", name.Input.Text);
        Assert.False(_player.Sees(Texts.SignIn_NameTaken));
    }

    [Fact]
    public void A_link_in_a_row_leads_elsewhere_than_the_row()
    {
        List<string> pressed = [];
        ListRow row = _player.Show(new ListRow(TextData.Markup("<link=\"partners\">Partners</link>")) { Press = () => pressed.Add("row") });
        row.LinkPressed += pressed.Add;
        // Just inside the left margin, where the link's text begins. The row's own Press must stay
        // silent then, and LinkPressed gets the id from the markup, not the text.
        _player.Press(new System.Numerics.Vector2(ListRow.SideMargin + 20, row.CanvasArea.Centre.Y));
        _player.Press(row);
        Assert.Equal(["partners", "row"], pressed);
    }

    [Fact]
    public void A_row_unfolds_what_is_made_only_then()
    {
        int made = 0;
        // The content is made at the first opening and kept: after closing and opening again the
        // count is still 1.
        FoldingRow row = new(Texts.News_Title, default, () =>
        {
            made++;
            return new Element { Height = 300 };
        });
        _player.Show(row);
        float closed = row.Height;
        Assert.Equal(0, made);
        _player.Press(Texts.News_Title);
        Assert.Equal((1, closed + 300), (made, row.Height));
        _player.Press(Texts.News_Title);
        Assert.Equal(closed, row.Height);
        row.Opened = true;
        _player.Wait(0.5);
        Assert.Equal((1, closed + 300), (made, row.Height));
    }

    [Fact]
    public void A_panel_that_stays_open_leaves_its_head_alone()
    {
        FoldingPanel panel = _player.Show(new FoldingPanel(new Element { Place = Place.Top(height: 200) }, static () => new Element { Height = 300 }));
        Vector2 head = new(540, 100);
        // With Press's usual pause after it, the first press counts by itself. So the second one
        // closes the panel again, unlike in PressTwice.
        _player.Press(head);
        _player.Press(head);
        Assert.False(panel.Opened);
        // Opens the panel as well. From now on neither a press on the head nor Enter may close it.
        panel.StayOpen();
        _player.Press(head);
        _player.Tab();
        _player.Enter();
        Assert.True(panel.Opened);
    }

    [Fact]
    public void A_list_is_fetched_anew_only_when_it_is_pulled_far_enough()
    {
        int fetched = 0;
        ScrollView list = new() { Place = Place.Fill(), Content = new Element { Height = 4000 }, Behaviours = [new PullToRefresh(() => fetched++)] };
        _player.Show(list);
        // Pulled down by 60, too little. The next pull of 400 fetches once, and a swipe upwards
        // does nothing.
        _player.Swipe(new(500, 500), new(500, 560));
        Assert.Equal(0, fetched);
        _player.Swipe(new(500, 500), new(500, 900));
        Assert.Equal(1, fetched);
        _player.Swipe(new(500, 900), new(500, 500));
        Assert.Equal(1, fetched);
    }

    [Fact]
    public void A_countdown_shows_every_second_for_a_second_and_ends_once()
    {
        int over = 0;
        List<string> shown = [];
        Countdown countdown = new(TimeUtils.ServerTime().AddSeconds(10.5));
        countdown.Over += () => over++;
        _player.Show(countdown);
        // The length of the frames doesn't divide a second.
        for (int frame = 0; frame < 400; frame++)
        {
            // 400 frames of 0.037 seconds are 14.8 seconds, well past the end at 10.5, so a second
            // call of Over would show.
            _player.Stage.Step(TimeSpan.FromSeconds(0.037));
            // Notes a text only when it changes, so a second that is skipped or comes back makes
            // the list differ from the eleven expected.
            if (shown.Count == 0 || shown[^1] != countdown.Text)
                shown.Add(countdown.Text);
        }
        Assert.Equal(Enumerable.Range(0, 11).Reverse().Select(second => $"00:00:{second:00}"), shown);
        Assert.Equal(1, over);
    }

    /// <summary>Every minute, and in the last one every five seconds.</summary>
    [Theory]
    [InlineData("00:10:01", false)]
    [InlineData("00:10:00", true)]
    [InlineData("00:09:59", true)]
    [InlineData("00:01:01", false)]
    [InlineData("00:00:59", true)]
    [InlineData("00:00:56", false)]
    [InlineData("00:00:55", true)]
    public void A_countdown_to_a_kick_off_pulsates_now_and_then(string shown, bool pulsates)
    {
        // For "00:10:00" it starts at 601.5 seconds. After 0.7 there are 600.8 left: the text has
        // stood for 0.2 seconds, and a pulse that began with it is still to be seen.
        TimeSpan untilShown = TimeSpan.FromSeconds(0.5), second = TimeSpan.FromSeconds(1);
        Countdown countdown = _player.Show(new Countdown(TimeUtils.ServerTime() + TimeSpan.Parse(shown, CultureInfo.InvariantCulture) + second + untilShown) { HasLastCall = true });
        _player.Wait(0.7);
        Assert.Equal((shown, pulsates), (countdown.Text, countdown.Scale.X > 1));
    }

    [Fact]
    public void A_tile_shows_its_price_only_while_it_is_available()
    {
        int bought = 0;
        TextData price = TextData.Literal("$2.99");
        Tile tile = _player.Show(new Tile(new Box(Palette.Default_4) { Width = 168, Height = 235 }, Texts.Shop_BestOffer, new Price(price)) { IsAvailable = false, Press = () => bought++ });
        // The notice stands where the price would be, and pressing it must not buy.
        _player.Press(Texts.Shop_NotAvailable);
        Assert.False(_player.Sees(price));
        Assert.Equal(0, bought);

        tile.IsAvailable = true;
        _player.Wait(0.02);
        _player.Press(price);
        Assert.False(_player.Sees(Texts.Shop_NotAvailable));
        Assert.Equal(1, bought);
    }

    [Fact]
    public void A_button_that_is_made_anew_under_the_pointer_does_not_blink()
    {
        Element panel = _player.Show(new Element { Place = Place.Fill(), Children = [Make()] });
        Vector2 middle = _player.Stage.ToPixels(panel.Children[0].CanvasArea.Centre);
        using SKBitmap atRest = _player.Look();
        _player.Stage.Input.PointerMoved(middle.X, middle.Y);
        _player.Wait(0.5);
        using SKBitmap before = _player.Look();
        // Posted, so the exchange happens during the one short Wait that follows. The new button
        // must have the pointed-at look at once, as a fade from rest would show in that frame.
        MainThread.Post(() => panel.Children = [Make()]);
        _player.Wait(0.02);
        using SKBitmap after = _player.Look();
        // Makes sure that the pointer changes the look at all; otherwise the equality below would
        // prove nothing.
        Assert.False(before.GetPixelSpan().SequenceEqual(atRest.GetPixelSpan()));
        Assert.True(after.GetPixelSpan().SequenceEqual(before.GetPixelSpan()));

        static Button Make() => new(Texts.Popup_Ok) { Place = Place.Centre(), Press = static () => { } };
    }

    [Fact]
    public void A_tip_tells_what_there_is_to_say_now()
    {
        CoachDial dial = _player.Show(new CoachDial { Place = Place.Centre(), Tip = Texts.Generic_CoachBooster_Activating });
        Vector2 middle = _player.Stage.ToPixels(dial.CanvasArea.Centre);
        _player.Stage.Input.PointerMoved(middle.X, middle.Y);
        _player.Wait(2);
        Assert.True(_player.Sees(Texts.Generic_CoachBooster_Activating));
        // Changed while the tip is open and the pointer rests, so the open tip itself has to take
        // the new text.
        dial.Tip = Texts.CoachBooster_Title;
        _player.Wait(0.5);
        Assert.False(_player.Sees(Texts.Generic_CoachBooster_Activating));
        Assert.True(_player.Sees(Texts.CoachBooster_Title));
    }

    [Fact]
    public void A_balance_counts_to_its_new_amount()
    {
        Live<int> purse = new(100);
        Balance coins = new(new CurrencySymbol(Material.Icons.MaterialIconKind.CircleMultiple, default, 0));
        // Follow hands over the present amount too, as "100" is there before the purse changes.
        coins.Follow(purse, amount => coins.Amount = amount);
        _player.Show(coins);
        Label text = coins.Find<Label>()!;
        Assert.Equal("100", text.Text);
        purse.Value = 12_400;
        _player.Wait(0.1);
        // After 0.1 seconds it is on its way; 0.7 seconds after the change it has arrived, and
        // 12,400 is shortened to "12.4K".
        Assert.NotEqual("100", text.Text);
        _player.Wait(0.6);
        Assert.Equal("12.4K", text.Text);
    }

    [Fact]
    public void A_loading_screen_follows_the_latest_wish()
    {
        LoadingScreen screen = new();
        Task shown = screen.FadeIn();
        _player.Wait(0.1);
        float onTheWay = screen.CanvasArea.Top;
        // Top is 0 when the screen is wholly shown, so this value lies in the middle of the
        // movement.
        Assert.InRange(onTheWay, 100, 1000);
        Task hidden = screen.FadeOut();
        _player.Wait(0.04);
        Assert.True(screen.CanvasArea.Top > onTheWay);
        // The wish that was overtaken is completed, neither cancelled nor left open, so whoever
        // awaits FadeIn goes on although the screen never arrived.
        Assert.True(shown.IsCompletedSuccessfully);
        Task shownAgain = screen.FadeIn();
        _player.Wait(0.5);
        Assert.True(hidden.IsCompletedSuccessfully && shownAgain.IsCompletedSuccessfully);
        Assert.Equal((true, 0), (screen.IsActive, screen.CanvasArea.Top));

        Task gone = screen.FadeOut();
        _player.Wait(0.5);
        Assert.True(gone.IsCompletedSuccessfully);
        Assert.Equal((false, false), (screen.IsActive, screen.ActiveInTree));
    }

    private void PressTwice(Element element)
    {
        // Kept for both presses, because the first may unfold the element and so move its centre.
        Vector2 at = element.CanvasArea.Centre;
        // Only 0.1 seconds pass before the second press, so that the two count as a double one.
        _player.Press(at, then: 0.1);
        _player.Press(at);
    }
}
