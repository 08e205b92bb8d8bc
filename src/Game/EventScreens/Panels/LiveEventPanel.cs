using Zarn.Events;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Scores;
using Zarn.UI.Football;

namespace Zarn.EventScreens.Panels;

/// <summary>
/// The panel of a live event, with the points and the present place of the player's line-up. It stays while the player looks at the result, and
/// says then that the event has ended.
/// </summary>
internal sealed class LiveEventPanel : HubPanel
{
    private readonly EventScreenServices _services;
    private readonly Figure _place = new(EventTexts.Unknown, Texts.Events_RightNow, TextStyle.Number, Align.End) { Gap = 20 };
    private readonly LiveBall _ball = new();
    private DeckScore? _score;
    private ProfileLeaderBoardScore? _own;

    public LiveEventPanel(ZarnEvent zarnEvent, EventScreenServices services) : base(zarnEvent, one =>
    {
        if (one.EventStatus == EventStatus.Past)
            PastEventPanel.Open(one, services.Destinations.OpenSummary);
        else
            services.Destinations.WatchGame(one);
    })
    {
        _services = services;
        Element band = EventBands.Make(zarnEvent);
        // The ball marks the slash between two teams. Over the name of an event with several games it would cover letters.
        Band = zarnEvent.IsMultiGameEvent() ? band : new Element { Place = Place.Fill(), Children = [band, _ball] };
        Right = [_place];
        Follow(services.Standings.GetDeckScore(zarnEvent), ShowScore);
        Follow(services.Standings.FollowPosition(zarnEvent), ShowPlace);
        Follow(services.Content.CurrentWeekInfos, _ => Refresh());
    }

    private protected override void Refresh()
    {
        bool isOver = Event.EventStatus == EventStatus.Past;
        _ball.Active = !isOver;
        _place.Caption = isOver ? EventTexts.AmongManagers(_own) : Texts.Events_RightNow;
        if (isOver && Event.GetLastSchedule() is { } last)
            When = last.KickoffText();
        else if (Event.GetLiveSchedule() is { } game)
            When = Texts.Events_Since(DateLocalizationHelper.FormatTime(TimeUtils.ToLocalTime(game.GameTimeUTC)));
        Lineup = Event.GetFaces(_services.Content, slot => _score.GetPointsText(slot));
    }

    private void ShowScore(DeckScore? score)
    {
        _score = score;
        Refresh();
    }

    private void ShowPlace(ProfileLeaderBoardScore? own)
    {
        if (own is null)
            return;
        _own = own;
        _place.Number = NumberLocalizationHelper.FormatPosition(own.Position);
        Refresh();
    }
}
