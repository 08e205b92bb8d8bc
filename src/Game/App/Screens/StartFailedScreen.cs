/*
 * Shows why the start failed and carries the player's answer back in the same object. Receive
 * keeps the failure and takes the texts from it; the retry button sets WantsToTryAgain on it, for
 * its other holders to read.
 */
using Material.Icons;
using Zarn.Engine.Scenes;
using Zarn.UI.Notices;

namespace Zarn.App.Screens;

/// <summary>Says that the game didn't start, with an error code that helps us to find out why.</summary>
public sealed class StartFailedScreen : NoticeScreen, ISceneRoot
{
    private readonly Label _code = new(TextStyle.Small) { Color = Palette.TextDiamond3 };
    private readonly Button _remedy;
    private StartFailure? _failure;

    public StartFailedScreen() : base(MaterialIconKind.AlertCircle, Texts.StartFailed_Title, Texts.StartFailed_Description)
    {
        Content.Children.Add(_code);
        Foot.Children =
        [
            _remedy = new Button(Texts.Button_TryAgain, ButtonKind.Primary, ButtonSize.Main) { Press = TryAgain },
            new Button(Texts.Notice_CloseZarn) { Press = Stage.Current.Quit },
        ];
    }

    public void Receive(object? data)
    {
        _failure = data as StartFailure;
        // With null or another type, the constructor's texts stay and a retry has no failure to
        // mark.
        if (_failure is null)
            return;
        Message = _failure.Description;
        _remedy.Text = _failure.Remedy;
        _code.Text = $"({_failure.Code})";
    }

    private void TryAgain()
    {
        // Input goes off even without a failure, and nothing here turns it on again.
        Interactable = false;
        if (_failure is not null)
            _failure.WantsToTryAgain = true;
    }
}
