namespace Zarn.Platform.Consent;

/// <summary>The data for the screen when the player's choices are unknown and he can't be asked.</summary>
public sealed class ConsentFailure
{
    /// <summary>Ends with the player's answer: true to try again, false to play on.</summary>
    public TaskCompletionSource<bool> WantsToTryAgain { get; } = new();
}

/// <summary>Tells the player that the privacy choices can't be loaded. He plays on without any consent, or tries again.</summary>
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
