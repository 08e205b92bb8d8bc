using Zarn.UI.Overlays;

namespace Zarn.UI.Fields;

/// <summary>Checks that names are readable: every character must be in the game's own font, not in a substitute of the system.</summary>
public static class TextValidator
{
    /// <summary>Whether the field's font has all typed characters. An empty text is valid.</summary>
    public static bool IsTextValid(TextInput input) => IsTextValid(input.Style.Family, input.Text);

    /// <summary>Whether the font has all characters.</summary>
    public static bool IsTextValid(FontFamily font, string text) => font.Holds(text);

    /// <summary>Tells the player which characters a name may have.</summary>
    public static void EnableErrorPopup(TextData message) =>
        new GenericModalPopup(Texts.Error_Valid_Characters_Title, message).AddConfirmAction(Texts.Popup_Ok).Open();
}
