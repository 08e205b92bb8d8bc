using Material.Icons;
using Zarn.Events;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.EventScreens.Panels;

/// <summary>An event that is to come, with the time until kick-off, and the line-up where there is one.</summary>
internal sealed class UpcomingEventPanel : HubPanel
{
    private readonly IContentManager _content;
    private readonly Countdown _countdown = new(DateTime.MinValue) { HasLastCall = true };
    private readonly IconButton _arrow;

    /// <param name="zarnEvent">The event.</param>
    /// <param name="content">Knows what is expected of athletes.</param>
    /// <param name="opened">Opens the event.</param>
    /// <param name="cardOpened">Opens a card of the line-up, as it will play there.</param>
    public UpcomingEventPanel(ZarnEvent zarnEvent, IContentManager content, Action<ZarnEvent> opened, Action<CardValue, ZarnEvent> cardOpened) : base(zarnEvent, opened)
    {
        CardPressed = place => cardOpened(Event.GetField()[place].CardValue!, Event);
        _content = content;
        _arrow = new IconButton(MaterialIconKind.ArrowRight, IconButtonGround.Primary) { Active = false, Press = () => opened(Event) };
        Band = EventBands.Make(zarnEvent);
        Right = [_countdown, _arrow];
        Follow(content.CurrentWeekInfos, _ => ShowLineup());
    }

    /// <summary>Whether it is the one to register for next.</summary>
    public bool IsNext { set => _arrow.Active = value; }

    /// <summary>Whether the time until then passes as one knows it. Once a game has ended it may jump.</summary>
    public bool CountsDown { set => _countdown.Active = value; }

    private protected override void Refresh()
    {
        if (Event.GetNextGameSchedule() is { } game)
        {
            When = game.KickoffText();
            _countdown.End = game.GameTimeUTC;
        }
        ShowLineup();
    }

    private void ShowLineup() => Lineup = Event.GetFaces(_content, slot => EventTexts.Points(_content.GetProjection(Event, slot.CardValue!)?.ProjectedPoint));
}
