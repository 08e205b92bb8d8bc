namespace Zarn.EventScreens.Details;

/// <summary>The value of an event's special rule, and the usual value.</summary>
internal sealed class GameModeDescription : Column
{
    public GameModeDescription(TextData number, TextData caption, TextData usual)
    {
        Gap = 18;
        Across = Align.Start;
        Children = [new Figure(number, caption, TextStyle.Score), new LocalizedText(Texts.EventDetail_InsteadOf(usual), TextStyle.Small, Palette.TextDiamond4)];
    }
}
