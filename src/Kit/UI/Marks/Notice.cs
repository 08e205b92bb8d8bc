using Material.Icons;

namespace Zarn.UI.Marks;

/// <summary>A sentence with the reason why the button below can't be pressed, an error in the field above, or a hint.</summary>
public sealed class Notice : Row
{
    private readonly Icon _icon;
    private readonly LocalizedText _text;

    /// <summary>The notice is hidden without a text.</summary>
    public Notice(TextData text = default, bool ofField = false)
    {
        Gap = ofField ? 12 : 16;
        _text = new LocalizedText(ofField ? TextStyle.Small : TextStyle.Label with { LineSpacing = 1.4f }, ofField ? Palette.Negative : Palette.TextDiamond1)
        {
            MaxLines = 2,
            Grow = 1,
        };
        _icon = new Icon(MaterialIconKind.AlertCircle, Palette.Negative, ofField ? 32 : 36);
        Children = [_icon, _text];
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

    /// <summary>Whether it is a hint, and not an error.</summary>
    public bool IsHint
    {
        set
        {
            (_icon.Kind, _icon.Color) = value ? (MaterialIconKind.HelpCircleOutline, Palette.TextDiamond3) : (MaterialIconKind.AlertCircle, Palette.Negative);
            _text.Color = value ? Palette.TextDiamond2 : Palette.TextDiamond1;
        }
    }
}
