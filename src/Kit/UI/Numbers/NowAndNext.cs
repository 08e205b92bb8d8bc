using Material.Icons;

namespace Zarn.UI.Numbers;

/// <summary>
/// A value and its next one with an arrow between them, such as a level: <c>new NowAndNext(TextData.Value(3), TextData.Value(4))</c>
/// </summary>
public sealed class NowAndNext : Row
{
    private const float ArrowShare = 52 / 112f, UsualGap = 20 / 112f;

    private readonly LocalizedText _now, _next;

    public NowAndNext(TextData now, TextData next, TextStyle? style = null)
    {
        TextStyle text = style ?? TextStyle.Score;
        _now = new LocalizedText(now, text, Palette.TextDiamond4);
        _next = new LocalizedText(next, text);
        Gap = UsualGap * text.Size;
        Children = [_now, new Icon(MaterialIconKind.ArrowRightThin, Palette.TextDiamond3, ArrowShare * text.Size), _next];
    }

    /// <summary>The colour of the next value.</summary>
    public ColorSetting NextColor { set => _next.Color = value; }
}
