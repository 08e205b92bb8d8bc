using Zarn.Events;
using Zarn.Online.Tracking;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Scores;
using Zarn.Store.Rewards;
using Zarn.UI.Football;
using Zarn.UI.Overlays;

namespace Zarn.EventScreens.Panels;

/// <summary>The panel of a past event: the final score, the player's points, place and medal, the points of each card, and rewards to take.</summary>
internal sealed class PastEventPanel : HubPanel, IReturnedTo
{
    private const float MedalSize = 84;

    private readonly EventScreenServices _services;
    private DeckScore? _score;
    private ProfileLeaderBoardScore? _ranked;

    public PastEventPanel(ZarnEvent zarnEvent, EventScreenServices services, Action<ZarnEvent> opened) : base(zarnEvent, one => Open(one, opened))
    {
        _services = services;
        Band = EventBands.Make(zarnEvent);
        Follow(services.Standings.GetDeckScore(zarnEvent), ShowScore);
        Follow(services.Standings.FollowPosition(zarnEvent), ShowPlace);
    }

    /// <summary>Opens an event that is over.</summary>
    public static void Open(ZarnEvent zarnEvent, Action<ZarnEvent> opened)
    {
        TrackingEvents.SendPastEventOpened(new TrackedEvent(zarnEvent.Id, zarnEvent.GroupId), zarnEvent.HasLineup());
        opened(zarnEvent);
    }

    /// <summary>Shows the rewards that can be taken; false when there are none. Only the first panel with rewards gets the orange button.</summary>
    public bool ShowRewards(bool isFirst)
    {
        if (_services.FindRewards(Event) is not { } prizes)
        {
            Claim = _services.Claims.AreClaimsKnown ? [] : [new Row { Grow = 1, Children = [Lamps.Few()] }];
            return false;
        }
        Claim =
        [
            new Row { Grow = 1, Children = [PrizeRewards.Show(prizes)] },
            new Button(Texts.Button_Claim, isFirst ? ButtonKind.Primary : ButtonKind.Secondary, ButtonSize.Small) { Press = () => _services.Destinations.ClaimRewards(Event) }
                .WaitFor(_services.Claims.OnTheirWay, [.. _services.FindClaims(Event).Select(static claim => claim.ClaimId)]),
        ];
        return true;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ReturnedTo();
    }

    public void ReturnedTo() => Forget(FetchFinalScore());

    private protected override void Refresh()
    {
        if (Event.GetLastSchedule() is { } game)
            When = game.KickoffText();
        Lineup = Event.GetFaces(_services.Content, slot => _score.GetPointsText(slot));
    }

    private void ShowScore(DeckScore? score)
    {
        _score = score;
        Refresh();
        ShowResult();
    }

    private void ShowPlace(ProfileLeaderBoardScore? place)
    {
        _ranked = place;
        ShowResult();
    }

    // The answer may come in the same frame in which the panel is destroyed, hence the check of Exists.
    private async Task FetchFinalScore()
    {
        if (Event.ScheduleList is [var game] && await _services.Standings.GetFinalScore(game, Gone) is { } score && Exists)
            Band = EventBands.Make(Event, score);
    }

    private void ShowResult()
    {
        // The cards below don't add up to it when others were swapped out.
        Figure points = MakeFigure(EventTexts.ExactPoints(_score?.TotalScore ?? _ranked?.Score), Texts.Points_Unit);
        Figure place = MakeFigure(_ranked is null ? EventTexts.Unknown : NumberLocalizationHelper.FormatPosition(_ranked.Position), EventTexts.AmongManagers(_ranked));
        EventScoreTarget? target = _ranked is null ? null : ScoreTargetHelper.GetCurrentScoreTarget(_services.GetScoreTargets(Event), _ranked.Score);
        Right = target?.Rank.GetMetal() is { } metal ? [points, place, new Medal(metal, MedalSize)] : [points, place];
    }

    private static Figure MakeFigure(TextData number, TextData caption) => new(number, caption, TextStyle.Number, Align.End) { Gap = 20 };
}
