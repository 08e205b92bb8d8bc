using Zarn.Online.Errors;

namespace Zarn.UI.Overlays;

/// <summary>Tells that something has failed, with a code that helps developers find the cause: <c>ErrorPopup.Show(saved.Error)</c></summary>
public sealed class ErrorPopup : GenericModalPopup
{
    /// <summary>Without a title and a message it has the general texts for the code.</summary>
    public ErrorPopup(Code code, TextData title = default, TextData message = default) : this(code, message, title, isLast: true) { }

    private ErrorPopup(Code code, TextData message, TextData title, bool isLast)
        : base(title.IsNullOrEmpty ? Texts.Popup_Error : title, message.IsNullOrEmpty || ErrorTexts.IsDiskFull(code) ? ErrorTexts.GetErrorCodeDescription(code) : message)
    {
        IsAlert = true;
        Content = new Label($"({code})", TextStyle.Small, Palette.TextDiamond2);
        if (isLast)
            AddConfirmAction(Texts.Popup_Ok);
    }

    /// <summary>Shows the popup, after those that are open. Safe on any thread.</summary>
    public static void Show(Code code, TextData title = default, TextData message = default) =>
        MainThread.Post(() => new ErrorPopup(code, title, message).Open());

    /// <summary>Asks whether to try again now. False if the player wants to do it later.</summary>
    public static Task<bool> OfferAnotherTry(Code code, TextData message, Element owner) =>
        new ErrorPopup(code, message, title: default, isLast: false).AddConfirmAction(Texts.Button_TryAgain).AddCancelAction(Texts.Button_Later).Ask(owner);

    /// <summary>Tells why the player can't do something. There is no code, as nothing has failed.</summary>
    public static void Refuse(TextData reason) =>
        new GenericModalPopup(Texts.Popup_Error, reason) { IsAlert = true }.AddConfirmAction(Texts.Popup_Ok).Open();
}
