namespace Zarn.EventScreens.Hub;

/// <summary>
/// Hands out the rewards of events from earlier seasons, one event after the other. Their weeks aren't listed any more, so they need this
/// panel.
/// </summary>
internal sealed class OldRewards : Panel
{
    private readonly EventScreenServices _services;
    private readonly LocalizedText _count = new(TextStyle.Small, Palette.TextDiamond3);

    public OldRewards(EventScreenServices services)
    {
        _services = services;
        Padding = new Insets(32, 24);
        Children =
        [
            new Row
            {
                Gap = 28,
                Children =
                [
                    new Column { Grow = 1, Gap = 20, Children = [new LocalizedText(Texts.Notification_LastSeason, TextStyle.Lead), _count] },
                    new Button(Texts.Button_Claim, size: ButtonSize.Small) { Press = Claim },
                ],
            },
        ];
        Refresh();
    }

    /// <summary>Updates the number of events, and hides the panel when there are none.</summary>
    public void Refresh()
    {
        int events = _services.FindOldRewards().Length;
        Active = events > 0;
        _count.TextData = Texts.Notification_EventsToClaim(events);
    }

    private void Claim()
    {
        if (_services.FindOldRewards() is [var first, ..])
            _services.Destinations.ClaimOldRewards(first);
    }
}
