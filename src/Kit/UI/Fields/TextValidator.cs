using Zarn.UI.Overlays;

namespace Zarn.UI.Fields;

/// <summary>Keeps names out that others couldn't read: every character must be in the font itself, not in one that stands in for it.</summary>
public static class TextValidator
{
    /// <summary>Whether the field's own font has everything that was typed; an empty text is fine.</summary>
    public static bool IsTextValid(TextInput input) => IsTextValid(input.Style.Family, input.Text);

    /// <summary>Whether the font has every character.</summary>
    public static bool IsTextValid(FontFamily font, string text) => font.Holds(text);

    /// <summary>Tells the player what a name may consist of.</summary>
    public static void EnableErrorPopup(TextData message) =>
        new GenericModalPopup(Texts.Error_Valid_Characters_Title, message).AddConfirmAction(Texts.Popup_Ok).Open();
}
