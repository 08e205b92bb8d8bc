using Material.Icons;
using Zarn.Events;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.EventScreens.Panels;

/// <summary>The panel of an upcoming event, with the time until kick-off and the player's line-up, if there is one.</summary>
internal sealed class UpcomingEventPanel : HubPanel
{
    private readonly EventScreenServices _services;
    private readonly Countdown _countdown = new(DateTime.MinValue) { HasLastCall = true };
    private readonly IconButton _arrow;

    /// <param name="zarnEvent">The event.</param>
    /// <param name="services">What the event screens need.</param>
    /// <param name="opened">Opens the event.</param>
    public UpcomingEventPanel(ZarnEvent zarnEvent, EventScreenServices services, Action<ZarnEvent> opened) : base(zarnEvent, opened)
    {
        CardPressed = place => services.Destinations.OpenCard(Event.GetField()[place].CardValue!, Event);
        _services = services;
        _arrow = new IconButton(MaterialIconKind.ArrowRight, IconButtonGround.Primary) { Active = false, Press = () => opened(Event) };
        Band = EventBands.Make(zarnEvent);
        Right = [_countdown, _arrow];
        Follow(services.Content.CurrentWeekInfos, _ => ShowLineup());
    }

    /// <summary>Whether to mark it with an arrow, as the next event to register for.</summary>
    public bool IsNext { set => _arrow.Active = value; }

    private protected override void Refresh()
    {
        if (Event.GetNextGameSchedule() is { } game)
        {
            When = game.KickoffText();
            _countdown.End = game.GameTimeUTC;
            _countdown.Active = _services.Kickoffs.CanCountDown(game.GameTimeUTC);
        }
        ShowLineup();
    }

    private void ShowLineup() => Lineup = Event.GetFaces(_services.Content, slot => EventTexts.Points(_services.GetProjection(Event, slot.CardValue!)));
}
