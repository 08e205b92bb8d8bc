using Material.Icons;
using Zarn.Engine.Motion;
using Zarn.UI.Sounds;

namespace Zarn.UI.Overlays;

/// <summary>
/// A question, a warning or a message in the middle of the screen. Only one popup is visible at a time; the others wait, so that the player
/// sees and answers each.
/// </summary>
/// <example><code>
/// new GenericModalPopup(Texts.Unregister_Popup_Title, Texts.Unregister_Popup_Description)
///     .AddConfirmAction(Texts.EventDetail_Unregister, Unregister)
///     .AddCancelAction(Texts.Popup_Cancel)
///     .Open();
/// </code></example>
public class GenericModalPopup : Modal
{
    private const float SmallestScale = 0.96f;

    private readonly PopupPanel _panel = new();
    private readonly List<Choice> _others = [];
    private Choice? _confirm, _cancel;
    private Button? _yes, _back;
    private TaskCompletionSource<bool>? _asked;
    private bool _closeAutomatically = true;
    private bool _hasCross;

    /// <summary>A title, an explanation, and a question that the buttons answer. Only the title is required.</summary>
    public GenericModalPopup(TextData title, TextData message = default, TextData confirmation = default) : base(Palette.Shade)
    {
        Children.Add(_panel);
        SetMessage(title, message, confirmation);
    }

    /// <summary>Whether it is about an error, or something that can't be undone.</summary>
    public bool IsAlert
    {
        get;
        init => field = _panel.IsAlert = value;
    }

    /// <summary>
    /// Whether the keyboard focus begins at the cancel button, so that a hasty press changes nothing. If confirming can't be undone, it always does.
    /// </summary>
    public bool BeginsAtCancel { get; init; }

    /// <summary>Whether it can be confirmed. If not, the confirm button is grey.</summary>
    public bool CanConfirm
    {
        get;
        set
        {
            field = value;
            _yes?.Interactable = value;
        }
    } = true;

    /// <summary>Stands above the title.</summary>
    public Element Picture { init => _panel.Texts.Children.Insert(0, value); }

    /// <summary>Stands between the texts and the buttons: a field, rewards, a list.</summary>
    public Element Content { init => _panel.Texts.Children.Add(value); }

    /// <summary>A picture at the top, 920 wide, with a cross that closes the popup.</summary>
    public Element Banner
    {
        init
        {
            _panel.SetBanner(value, OnCancelButtonPressed);
            _hasCross = true;
        }
    }

    /// <summary>A picture behind everything, dimmed so that the texts can be read.</summary>
    public Element Background { init => _panel.SetBackground(value); }

    /// <summary>Whether a cross beside the title closes it, for popups without a cancel button.</summary>
    public bool HasCross
    {
        get => _hasCross;
        init
        {
            _hasCross = value;
            if (value)
                _panel.AddCross(OnCancelButtonPressed);
        }
    }

    /// <summary>Whether the player has confirmed, and the popup stays open until the action is done.</summary>
    internal bool IsAnswered { get; private set; }

    /// <summary>Replaces the three texts. Empty ones are hidden.</summary>
    public void SetMessage(TextData title, TextData message = default, TextData confirmation = default) => _panel.SetMessage(title, message, confirmation);

    /// <summary>
    /// Adds the confirm button. By default the popup closes first and then runs the action, so that the action may open the next popup. If it
    /// doesn't close automatically, the caller closes it when the action is done.
    /// </summary>
    public GenericModalPopup AddConfirmAction(
        TextData label, Action? onConfirm = null, bool closeAutomatically = true, ButtonKind kind = ButtonKind.Primary, MaterialIconKind? icon = null)
    {
        _confirm = new Choice(label, onConfirm, kind, icon);
        _closeAutomatically = closeAutomatically;
        return this;
    }

    /// <summary>Adds the cancel button. Escape and a tap beside the popup do the same.</summary>
    public GenericModalPopup AddCancelAction(TextData label, Action? onCancel = null)
    {
        _cancel = new Choice(label, onCancel);
        return this;
    }

    /// <summary>Adds another button, which also closes the popup.</summary>
    public GenericModalPopup AddOtherAction(TextData label, Action onChosen)
    {
        _others.Add(new Choice(label, onChosen));
        return this;
    }

    /// <summary>Opens the popup, or lets it wait until those before it are answered. It closes when its owner is hidden.</summary>
    public void Open(Element? owner = null)
    {
        PopupQueue queue = OverlayHost.Current.Popups;
        // A covered page asks too when the player leaves all pages at once. It is hidden, so it can't be the owner.
        if (owner?.FindAbove<IMayStay>() is { IsAsking: true })
            owner = null;
        if (owner is { ActiveInTree: false })
        {
            // The owner has disappeared, so nobody needs the answer.
            _asked?.TrySetResult(false);
            Destroy();
            return;
        }
        IsAnswered = false;
        if (_panel.Foot is null)
            AddButtons();
        // A waiting popup is inactive, so its contents aren't created before its turn.
        Active = false;
        OpenIn(queue, owner);
        queue.Add(this);
    }

    /// <summary>Opens the popup and waits for the answer: true if the player confirms, false in every other case.</summary>
    public Task<bool> Ask(Element? owner = null)
    {
        _asked = new TaskCompletionSource<bool>();
        Open(owner);
        return _asked.Task;
    }

    /// <summary>Shows it before all others. A popup that it interrupts is shown again afterwards.</summary>
    public void SetAsTopPriority() => OverlayHost.Current.Popups.MoveToFront(this);

    /// <summary>Called by the confirm button.</summary>
    public void OnConfirmButtonPressed()
    {
        if (!IsOpen || !CanConfirm)
            return;
        IsAnswered = true;
        _asked?.TrySetResult(true);
        if (_closeAutomatically)
            Close();
        else
            OverlayHost.Current.Popups.ShowNext();
        Run(_confirm);
    }

    /// <summary>Called by the cancel button, and by everything that does the same.</summary>
    public void OnCancelButtonPressed()
    {
        if (!IsOpen)
            return;
        Close();
        Run(_cancel);
    }

    /// <summary>If the popup has only one button, turning away from it counts as a press on that.</summary>
    protected override void Dismiss()
    {
        if (_confirm is not null && !CanTurnAway)
            OnConfirmButtonPressed();
        else
            OnCancelButtonPressed();
    }

    protected override void DismissByTap()
    {
        if (CanTurnAway)
            base.DismissByTap();
    }

    private protected override void OnClosing()
    {
        _asked?.TrySetResult(false);
        OverlayHost.Current.Popups.Remove(this);
    }

    private protected override Element? FirstForKeys => BeginsAtCancel || _confirm is null or { Kind: ButtonKind.Destructive } ? _back : null;

    private protected override string Sound => IsAlert ? Sfx.Error : Sfx.Popup;

    private protected override Tween Enter(Pace pace) =>
        new TweenSequence().Join(_panel.ScaleTo(1, pace).From(new(SmallestScale))).Join(_panel.FadeTo(1, pace).From(0));

    private protected override Tween Exit(Pace pace) => new TweenSequence().Join(_panel.ScaleTo(SmallestScale, pace)).Join(_panel.FadeTo(0, pace));

    /// <summary>Whether the popup can be cancelled. If not, it has a single button.</summary>
    private bool CanTurnAway => _hasCross || _cancel is not null || _others.Count > 0;

    private static void Run(Choice? choice)
    {
        if (choice?.Chosen is { } chosen)
            Guard.Call(chosen);
    }

    private void AddButtons()
    {
        List<Button> buttons = [];
        if (_confirm is { } confirm)
            buttons.Add(_yes = new Button(confirm.Label, confirm.Kind, icon: confirm.Icon) { Press = OnConfirmButtonPressed, Interactable = CanConfirm });
        foreach (Choice other in _others)
            buttons.Add(new Button(other.Label) { Press = () => Choose(other) });
        ButtonKind back = _others.Count > 0 ? ButtonKind.Quiet : ButtonKind.Secondary;
        if (_cancel is { } cancel)
            buttons.Add(_back = new Button(cancel.Label, back) { Press = OnCancelButtonPressed });
        _panel.SetButtons(buttons, isQuestion: _others.Count == 0);
    }

    private void Choose(Choice other)
    {
        if (!IsOpen)
            return;
        Close();
        Run(other);
    }

    private sealed record Choice(TextData Label, Action? Chosen, ButtonKind Kind = ButtonKind.Secondary, MaterialIconKind? Icon = null);
}
