/*
 * Shows a countdown and lets the player leave early or, if there is a reward, earn it at the end.
 * The buttons and the back action all go through End, which settles the task behind Ended;
 * PretendedAd waits for that task and then removes the panel.
 */
using Material.Icons;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.UI.Overlays;

namespace Zarn.Platform.Ads;

/// <summary>The content of a pretended advertisement: almost nothing, for three seconds.</summary>
internal sealed class PretendedAdPanel : Element
{
    private const int Length = 3;
    private const float IconSize = 192;

    /// <summary>
    /// Only the first result counts; later presses change nothing.
    /// </summary>
    private readonly TaskCompletionSource<bool> _end = new();

    /// <param name="isRewarded">Whether watching it brings a reward.</param>
    public PretendedAdPanel(bool isRewarded)
    {
        CountDownToAction left = new(static seconds => TextData.Value(seconds), TextStyle.Score);
        Button close = new(Texts.Button_Close, size: ButtonSize.Main) { Press = () => End(isEarned: false) };
        // The only way to true. Closing gives false even after the countdown has finished.
        Button earn = new(Texts.Ads_Earn, ButtonKind.Primary, ButtonSize.Main) { Press = () => End(isEarned: true), Interactable = false };
        // Attached before the countdown is set, so that its end isn't missed. Opacity hides the
        // number but leaves it in the column.
        left.OnCountDownFinished += () => (earn.Interactable, left.Opacity) = (true, 0);
        left.SetCountDown(Length);
        Place = Place.Fill();
        Children =
        [
            new Blocker(Palette.BackGround),
            new Column
            {
                Place = Place.Centre(Stage.UsualCanvas.X),
                Gap = 64,
                Across = Align.Centre,
                Children = [new Icon(MaterialIconKind.TelevisionPlay, Palette.TextDiamond3, IconSize), new LocalizedText(Texts.Ads_Title, TextStyle.Title), left],
            },
            isRewarded ? new FootButtons(close, earn) : new FootButtons(close),
        ];
        Behaviours = [new BackAction(() => End(isEarned: false)), new FocusScope { Asks = true }];
    }

    /// <summary>Ends when the player closes it: true if it was watched to the end.</summary>
    public Task<bool> Ended => _end.Task;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.FadeTo(1, Motions.Panel).From(0);
    }

    private void End(bool isEarned) => _end.TrySetResult(isEarned);
}
