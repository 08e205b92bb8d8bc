namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>The title of a part of the shop, which can say how long its offers last.</summary>
public sealed class StoreScrollviewHeader(TextData headerName) : SectionHeader(headerName)
{
    private Row? _resetTextZone;

    /// <summary>Shows "Ends in" and a countdown.</summary>
    public void SetupLimitedTime(TimeSpan remainingTime)
    {
        _resetTextZone?.Destroy();
        _resetTextZone = new Row
        {
            Gap = 16,
            Children = [new LocalizedText(Texts.Basic_Reset_Text, TextStyle.Body, Palette.TextDiamond3), new Countdown(TimeUtils.ServerTime() + remainingTime)],
        };
        Children.Add(_resetTextZone);
    }
}
