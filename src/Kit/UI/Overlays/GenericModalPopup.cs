using Material.Icons;
using Zarn.Engine.Motion;
using Zarn.UI.Sounds;

namespace Zarn.UI.Overlays;

/// <summary>
/// A question, a warning or a message in the middle of the screen. Popups wait for each other: however many are opened, the
/// player sees and answers each.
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
    private Button? _back;
    private TaskCompletionSource<bool>? _asked;
    private bool _closeAutomatically = true;
    private bool _hasCross;

    /// <summary>A title, an explanation, and a question to be answered by the buttons; only the title is needed.</summary>
    public GenericModalPopup(TextData title, TextData message = default, TextData confirmation = default) : base(Palette.Shade)
    {
        Children.Add(_panel);
        SetMessage(title, message, confirmation);
    }

    /// <summary>Marks it as something that went wrong, or can't be undone.</summary>
    public bool IsAlert
    {
        get;
        init => field = _panel.IsAlert = value;
    }

    /// <summary>Whether the keyboard begins at the button that changes nothing, so that who presses in a hurry stays. Where yes can't be undone it always does.</summary>
    public bool BeginsAtCancel { get; init; }

    /// <summary>What stands above the title.</summary>
    public Element Picture { init => _panel.Texts.Children.Insert(0, value); }

    /// <summary>What stands between the texts and the buttons: a field, rewards, a list.</summary>
    public Element Content { init => _panel.Texts.Children.Add(value); }

    /// <summary>A picture over the whole width at the upper edge, 920 wide, with a cross that closes the popup.</summary>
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

    /// <summary>Whether a cross beside the title closes it, where no button does.</summary>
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

    /// <summary>Whether the player has confirmed, and the popup stays open until that is done.</summary>
    internal bool IsAnswered { get; private set; }

    /// <summary>Replaces the three texts; empty ones take no room.</summary>
    public void SetMessage(TextData title, TextData message = default, TextData confirmation = default) => _panel.SetMessage(title, message, confirmation);

    /// <summary>
    /// Adds the button that says yes. Unless told otherwise the popup closes first and then runs the action, so that this may
    /// open the next one; one that stays open is closed by its caller, who can also show meanwhile why it takes long.
    /// </summary>
    public GenericModalPopup AddConfirmAction(
        TextData label, Action? onConfirm = null, bool closeAutomatically = true, ButtonKind kind = ButtonKind.Primary, MaterialIconKind? icon = null)
    {
        _confirm = new Choice(label, onConfirm, kind, icon);
        _closeAutomatically = closeAutomatically;
        return this;
    }

    /// <summary>Adds the button that changes nothing. Escape and a tap beside the popup do the same.</summary>
    public GenericModalPopup AddCancelAction(TextData label, Action? onCancel = null)
    {
        _cancel = new Choice(label, onCancel);
        return this;
    }

    /// <summary>Adds one more way on, which closes the popup too.</summary>
    public GenericModalPopup AddOtherAction(TextData label, Action onChosen)
    {
        _others.Add(new Choice(label, onChosen));
        return this;
    }

    /// <summary>Opens it, or lets it wait until those before it are answered. With an owner it closes when that hides.</summary>
    public void Open(Element? owner = null)
    {
        PopupQueue queue = OverlayHost.Current.Popups;
        // A page that others cover is asked too when the player leaves them all.
        if (owner?.FindAbove<IMayStay>() is { IsAsking: true })
            owner = null;
        if (owner is { ActiveInTree: false })
        {
            // Whoever wanted to know has left meanwhile.
            _asked?.TrySetResult(false);
            Destroy();
            return;
        }
        IsAnswered = false;
        if (_panel.Foot is null)
            AddButtons();
        // What waits is hidden, and a hidden element isn't created before its turn.
        Active = false;
        OpenIn(queue, owner);
        queue.Add(this);
    }

    /// <summary>Opens it and waits for the answer: true once confirmed, false however else it ends.</summary>
    public Task<bool> Ask(Element? owner = null)
    {
        _asked = new TaskCompletionSource<bool>();
        Open(owner);
        return _asked.Task;
    }

    /// <summary>Has it answered before all others; what it interrupts comes again.</summary>
    public void SetAsTopPriority() => OverlayHost.Current.Popups.MoveToFront(this);

    /// <summary>What the confirm button does.</summary>
    public void OnConfirmButtonPressed()
    {
        if (!IsOpen)
            return;
        IsAnswered = true;
        _asked?.TrySetResult(true);
        if (_closeAutomatically)
            Close();
        else
            OverlayHost.Current.Popups.ShowNext();
        Run(_confirm);
    }

    /// <summary>What the cancel button does, and what stands for it.</summary>
    public void OnCancelButtonPressed()
    {
        if (!IsOpen)
            return;
        Close();
        Run(_cancel);
    }

    /// <summary>A popup with a single way on takes it.</summary>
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

    private protected override Element? FirstForKeys => BeginsAtCancel || _confirm?.Kind == ButtonKind.Destructive ? _back : null;

    private protected override string Sound => IsAlert ? Sfx.Error : Sfx.Popup;

    private protected override Tween Enter(Pace pace) =>
        new TweenSequence().Join(_panel.ScaleTo(1, pace).From(new(SmallestScale))).Join(_panel.FadeTo(1, pace).From(0));

    private protected override Tween Exit(Pace pace) => new TweenSequence().Join(_panel.ScaleTo(SmallestScale, pace)).Join(_panel.FadeTo(0, pace));

    /// <summary>With several ways on, none is taken for the player.</summary>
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
            buttons.Add(new Button(confirm.Label, confirm.Kind, icon: confirm.Icon) { Press = OnConfirmButtonPressed });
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
