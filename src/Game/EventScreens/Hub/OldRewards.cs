namespace Zarn.EventScreens.Hub;

/// <summary>What waits from a season that is over. Its events have no week here any more, so one takes the rewards of one after the other.</summary>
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
                    new Column { Grow = 1, Gap = 4, Children = [new LocalizedText(Texts.Notification_LastSeason, TextStyle.Lead), _count] },
                    new Button(Texts.Button_Claim, size: ButtonSize.Small) { Press = Claim },
                ],
            },
        ];
        Refresh();
    }

    /// <summary>Is there only as long as something is to be taken.</summary>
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
