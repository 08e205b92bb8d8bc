namespace Zarn.Platform.Consent;

/// <summary>Nobody can say what the player allows, nor ask him.</summary>
public sealed class ConsentFailure
{
    /// <summary>Ends with whether the player wants it to be tried again, or plays on.</summary>
    public TaskCompletionSource<bool> WantsToTryAgain { get; } = new();
}

/// <summary>Says so. The player goes on with the necessary alone, or tries again.</summary>
internal sealed class NotLoadedSheet : ConsentSheet
{
    public NotLoadedSheet(ConsentFailure failure) : base(Texts.Consent_Title, new Column { Children = [Paragraph(Texts.Consent_NotLoaded, TextStyle.Body)] })
    {
        Buttons = [new Button(Texts.Button_TryAgain) { Press = () => Answer(true) }, new Button(Texts.Consent_PlayOn) { Press = () => Answer(false) }];

        void Answer(bool again)
        {
            Close();
            failure.WantsToTryAgain.TrySetResult(again);
        }
    }
}
