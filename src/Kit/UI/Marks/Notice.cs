using Material.Icons;

namespace Zarn.UI.Marks;

/// <summary>One sentence that says why the button below can't be pressed, or what is wrong with the field above.</summary>
public sealed class Notice : Row
{
    private readonly LocalizedText _text;

    /// <summary>Without a text it is hidden.</summary>
    public Notice(TextData text = default, bool ofField = false)
    {
        Gap = ofField ? 12 : 16;
        _text = new LocalizedText(ofField ? TextStyle.Small : TextStyle.Label with { LineSpacing = 1.4f }, ofField ? Palette.Negative : Palette.TextDiamond1)
        {
            MaxLines = 2,
            Grow = 1,
        };
        Children = [new Icon(MaterialIconKind.AlertCircle, Palette.Negative, ofField ? 32 : 36), _text];
        Text = text;
    }

    /// <summary>The sentence; an empty one hides the notice.</summary>
    public TextData Text
    {
        get => _text.TextData;
        set
        {
            _text.TextData = value;
            Active = !value.IsNullOrEmpty;
        }
    }
}
