using Zarn.Online.Errors;

namespace Zarn.UI.Overlays;

/// <summary>Says that something failed, with the code by which we can find out why: <c>ErrorPopup.Show(saved.Error)</c></summary>
public sealed class ErrorPopup : GenericModalPopup
{
    /// <summary>What failed and what the player can do; without them, what the code alone can say.</summary>
    public ErrorPopup(Code code, TextData title = default, TextData message = default) : this(code, message, title, isLast: true) { }

    private ErrorPopup(Code code, TextData message, TextData title, bool isLast)
        : base(title.IsNullOrEmpty ? Texts.Popup_Error : title, message.IsNullOrEmpty || ErrorTexts.IsDiskFull(code) ? ErrorTexts.GetErrorCodeDescription(code) : message)
    {
        IsAlert = true;
        Content = new Label($"({code})", TextStyle.Small, Palette.TextDiamond2);
        if (isLast)
            AddConfirmAction(Texts.Popup_Ok);
    }

    /// <summary>Shows it when its turn comes. It may be called from any thread.</summary>
    public static void Show(Code code, TextData title = default, TextData message = default) =>
        MainThread.Post(() => new ErrorPopup(code, title, message).Open());

    /// <summary>Offers another try at something that matters: true when the player wants it now, false when it can wait.</summary>
    public static Task<bool> OfferAnotherTry(Code code, TextData message, Element owner) =>
        new ErrorPopup(code, message, title: default, isLast: false).AddConfirmAction(Texts.Button_TryAgain).AddCancelAction(Texts.Button_Later).Ask(owner);

    /// <summary>Says why the player can't do something. Nothing has failed, so there is no code.</summary>
    public static void Refuse(TextData reason) =>
        new GenericModalPopup(Texts.Popup_Error, reason) { IsAlert = true }.AddConfirmAction(Texts.Popup_Ok).Open();
}
