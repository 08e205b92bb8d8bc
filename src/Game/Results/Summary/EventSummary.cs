/*
 * Builds the page for one event's result and refreshes it as the data arrives, in whatever order.
 * The constructor lays out the elements, then follows the place, the week's infos and, only for a
 * live event, the score. A score comes from the fetch in _athletes or through ShowLive; both end
 * in Show, which keeps it in _score and renews the parts, the total and the athletes. The ranking
 * comes through ShowRank, which keeps it in _own and can supply the total while there is no score.
 * Either field may still be null when the other is shown.
 */
using Material.Icons;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Details;
using Zarn.EventScreens.Panels;
using Zarn.EventScreens.Summary;
using Zarn.GameCenter;
using Zarn.GameCenter.Points;
using Zarn.Online.Tracking;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Scores;
using Zarn.UI.Football;

namespace Zarn.Results.Summary;

/// <summary>The player's result in an event, finished or live: the game, the points and their sources, the place, and each athlete.</summary>
public sealed class EventSummary : Page, IReturnedTo
{
    private const string AnalyticsName = "Event Summary";
    private const float AboveTotal = 56, AboveParts = 56, AboveBar = 68, BelowParts = 12, BelowBar = 68, ArrowSize = 48, PictureHeight = 152;

    private readonly WatchedEvent _watched;
    private readonly BigNumber _total = new(EventTexts.Unknown);
    private readonly Icon _unfold = new(MaterialIconKind.ChevronUp, Palette.TextDiamond2, ArrowSize);
    private readonly Drawer _partsPlace = new();
    private readonly Figure _rank = new(EventTexts.Unknown, Texts.Result_OfTotal_Unofficial(EventTexts.Unknown), TextStyle.Title, Align.End) { Gap = 26 };
    private readonly ScoreBar _bar;
    private readonly Column _rows = new() { Padding = new Insets(0, 0, 0, 56) };
    private readonly Fetched<DeckScoreHistory> _athletes;
    /// <summary>
    /// Null until a fetched or live score arrives. ShowParts, ShowTotal and ShowAthletes read it,
    /// so Show must set it before it calls them.
    /// </summary>
    private DeckScore? _score;
    private ProfileLeaderBoardScore? _own;

    public EventSummary(ZarnEvent zarnEvent, GameCenterServices services)
    {
        _watched = new WatchedEvent(zarnEvent, services);
        _bar = OwnScore.MakeBar(_watched, leadsOn: zarnEvent.EventStatus == EventStatus.Live);
        // Show draws the fetched score and returns whether there is at least one athlete to list;
        // ShowLive hands the same answer to ShowKnown.
        _athletes = new Fetched<DeckScoreHistory>(token => services.Events.Standings.FetchDeckScore(zarnEvent, token), Show)
        {
            Content = new Element { Place = Place.Fill(), Children = [new ScrollView { Place = Place.Fill(), Content = _rows }, new ListEnd()] },
            Nothing = new EmptyState(MaterialIconKind.AccountGroup, Texts.Result_NoAthletes),
            Failure = Texts.Result_NoAthletes,
        };
        Column content = new()
        {
            // Keeps its width in a wide window, and stands in the middle.
            Place = Place.FillCentre(Stage.UsualCanvas.X),
            Children = [MakeHead(), _partsPlace],
        };
        // Read only once: a bar that is inactive now is never put on the page, though ShowTotal
        // still sets its score.
        if (_bar.Active)
            content.Children.Add(new Column { Padding = new Insets(ListRow.SideMargin, AboveBar, ListRow.SideMargin, BelowBar), Children = [_bar] });
        content.Children.Add(new Element { Grow = 1, Children = [_athletes] });
        // The parts start unfolded. Without a score they are handed null, and Show fills them
        // later.
        ShowParts(true);
        Column belowScore = new()
        {
            Place = Place.Fill(0, ScreenBar.BarHeight + EventScore.BandHeight, 0, 0),
            Children = [new Element { Grow = 1, Children = [content] }],
        };
        // With several games the picture stands in place of the score.
        if (zarnEvent.IsSpecialEvent && !zarnEvent.IsMultiGameEvent())
            belowScore.Children.Insert(0, new SpecialEventVisual(zarnEvent) { Place = Place.Top(height: PictureHeight) });
        Children =
        [
            new ScreenBar(zarnEvent.IsMultiGameEvent() ? Texts.Result_Summary : zarnEvent.NameText(), Close)
            {
                TitleStyle = TextStyle.Lead,
                Right = [new IconButton(MaterialIconKind.TreasureChest) { Press = () => Pages.Open(new PrizePoolPage(zarnEvent, services.Events)) }],
            },
            new EventScore(zarnEvent, services) { Place = Place.Top(ScreenBar.BarHeight, EventScore.BandHeight) },
            belowScore,
        ];
        // The handlers write to _bar and _athletes, so following begins only after both are
        // assigned.
        Follow(_watched.Place, ShowRank);
        if (zarnEvent.EventStatus == EventStatus.Live)
            Follow(_watched.Score, ShowLive);
        // Expected points can change with these infos, so the rows are drawn again from the score
        // already held.
        Follow(services.Events.Content.CurrentWeekInfos, _ => ShowAthletes());
    }

    private EventScreenServices Services => _watched.Services.Events;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ReturnedTo();
    }

    public void ReturnedTo() => TrackingEvents.SendSubMenuOpenedEvent(AnalyticsName, "Summary");

    protected override void OnDestroyed()
    {
        TrackingEvents.SendReturnToMainMenu(AnalyticsName);
        TrackingEvents.SendContextStopLiveEvent("Event Summary - Back button pressed");
        base.OnDestroyed();
    }

    private Row MakeHead() => new()
    {
        Padding = new Insets(ListRow.SideMargin, AboveTotal, ListRow.SideMargin, 0),
        Across = Align.End,
        Children =
        [
            new PlainButton(new Row { Gap = 24, Across = Align.End, Children = [_total, _unfold] }) { IsSwitch = true, Press = () => ShowParts(_partsPlace.Content is null) },
            new Element { Grow = 1 },
            new PlainButton(new Row { Gap = 16, Children = [_rank, new Icon(MaterialIconKind.ChevronRight, Palette.TextDiamond4, ArrowSize)] }) { Press = OpenRanking },
        ],
    };

    /// <summary>
    /// Folding drops the PointParts altogether, and unfolding makes a new one from _score. An empty
    /// _partsPlace therefore means folded, which is what the button tests to toggle.
    /// </summary>
    private void ShowParts(bool isOpen)
    {
        _unfold.Kind = isOpen ? MaterialIconKind.ChevronUp : MaterialIconKind.ChevronDown;
        if (!isOpen)
        {
            _partsPlace.Content = null;
            return;
        }
        PointParts parts = new();
        parts.Show(_score);
        _partsPlace.Content = new Column { Padding = new Insets(0, AboveParts, 0, BelowParts), Children = [parts] };
    }

    private void ShowLive(DeckScore? score)
    {
        // A live null is skipped, so a score that is already shown stays.
        if (score is not null)
            _athletes.ShowKnown(Show(score));
    }

    private bool Show(DeckScore score)
    {
        _score = score;
        // Finds nothing while the parts are folded; _score is then enough, since ShowParts reads
        // it on unfolding.
        _partsPlace.Find<PointParts>()?.Show(score);
        ShowTotal();
        return ShowAthletes();
    }

    /// <summary>Shows the athletes. Called again when their expected points arrive, which may be later than the score.</summary>
    private bool ShowAthletes()
    {
        // The week's infos can arrive before the score; there is nothing to list yet.
        if (_score is not { } score)
            return false;
        ZarnEvent now = _watched.Now;
        // No line-up gives no results. Slots without a card are left out, which is why the loop
        // below may use CardValue without a null check.
        PlayerResult[] results = now.Lineup is not { } lineup ? [] :
            [.. PlayerResult.Of(lineup, ShownPoints.OfCards(score), now.GetLastSchedule()?.GameTimeUTC).Where(static result => result.Slot.CardValue is not null)];
        // Adjusts the number of rows and then refills each by index, so a row may come to show
        // another athlete when the order changes.
        _rows.Children.Resize(results.Length, _ => new EventSummaryPlayerCard(OpenAthlete));
        for (int i = 0; i < results.Length; i++)
            ((EventSummaryPlayerCard)_rows.Children[i]).Show(results[i], now, Services.GetProjection(now, results[i].Slot.CardValue!));
        return results.Length > 0;
    }

    private void ShowRank(ProfileLeaderBoardScore? own)
    {
        // Without a ranking the former place, or the unknown one from the start, stays.
        if (own is null)
            return;
        _own = own;
        TextData total = NumberLocalizationHelper.FormatNumber(own.ProfileCount);
        _rank.Number = NumberLocalizationHelper.FormatPosition(own.Position);
        _rank.Caption = own.IsLive ? Texts.Result_OfTotal_Unofficial(total) : Texts.Result_OfTotal_Official(total);
        // The ranking's score may be the only total known so far.
        ShowTotal();
    }

    /// <summary>Shows the total. Without a score it comes from the ranking.</summary>
    private void ShowTotal()
    {
        // A deck score wins even when it is 0: with a TotalScore of 0 and a ranking score of 50
        // the page shows 0. With neither, the text gets null while the bar stands at 0.
        float? total = _score?.TotalScore ?? _own?.Score;
        _total.TextData = EventTexts.ExactPoints(total);
        _bar.Score = total ?? 0;
    }

    private void OpenRanking()
    {
        TrackingEvents.SendSubMenuOpenedEvent(AnalyticsName, "LeaderBoard");
        Services.Destinations.OpenRanking(_watched.Event);
    }

    private void OpenAthlete(LineupPlayer slot)
    {
        TrackingEvents.SendSubMenuOpenedEvent(AnalyticsName, "Athlete Points");
        // Passes the followed score itself rather than the value in _score.
        Pages.Open(new AthletePointsPage(_watched.Now, slot, _watched.Score, Services));
    }
}
