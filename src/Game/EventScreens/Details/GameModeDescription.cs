namespace Zarn.EventScreens.Details;

/// <summary>A number that is out of the ordinary in an event, and what it usually is.</summary>
internal sealed class GameModeDescription : Column
{
    public GameModeDescription(TextData number, TextData caption, TextData usual)
    {
        Gap = 18;
        Across = Align.Start;
        Children = [new Figure(number, caption, TextStyle.Score), new LocalizedText(Texts.EventDetail_InsteadOf(usual), TextStyle.Small, Palette.TextDiamond4)];
    }
}
