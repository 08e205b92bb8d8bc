using Material.Icons;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.Engine.Layout;
using Zarn.Engine.Motion;
using Zarn.Engine.Text;
using Zarn.Localisation;
using Zarn.UI.Colors;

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
    private const float PanelWidth = 920, Radius = 24, Side = 56, TopSpace = 64, TextGap = 52, ButtonGap = 16;
    private const float BelowTexts = 24, AboveButtons = 52, FromScreenEdge = 64;
    private const float LightWidth = 420, LightHeight = 240;
    private const float SmallestScale = 0.96f;

    private static readonly TextStyle _messageStyle = TextStyle.Body with { Size = 34, LineSpacing = 1.5f };

    private readonly ScrollingPanel _panel;
    private readonly LocalizedText _title, _message, _confirmation;
    private readonly Icon _alert = new(MaterialIconKind.AlertCircle, Palette.Negative, 64) { Active = false };
    private readonly Row _heading;
    private readonly Column _texts;
    private readonly List<Choice> _others = [];
    private Choice? _confirm, _cancel;
    private TaskCompletionSource<bool>? _asked;
    private bool _closeAutomatically = true;
    private bool _hasCross;

    /// <summary>A title, an explanation, and a question to be answered by the buttons; only the title is needed.</summary>
    public GenericModalPopup(TextData title, TextData message = default, TextData confirmation = default) : base(Palette.Shade)
    {
        _title = new LocalizedText(TextStyle.Title) { Grow = 1 };
        _message = new LocalizedText(_messageStyle, Palette.TextDiamond2) { MaxLines = Label.AnyNumber };
        _confirmation = new LocalizedText(_messageStyle with { Weight = 600 }) { MaxLines = Label.AnyNumber };
        _heading = new Row { Gap = 24, Children = [_alert, _title] };
        _texts = new Column
        {
            // What hangs below the last line must not be cut off when it scrolls.
            Padding = new Insets(Side, TopSpace, Side, BelowTexts),
            Gap = TextGap,
            Children = [_heading, _message, _confirmation],
        };
        _panel = new ScrollingPanel(Palette.Default_2, Radius, _texts)
        {
            Place = Place.Centre(PanelWidth),
            Shadow = new Shadow(32, 80, Color.Rgb(0).Fade(0.65f)),
            FootSpace = new Insets(Side, AboveButtons, Side, Side),
            MostHeight = static () => Stage.Current.Canvas.Y - 2 * FromScreenEdge,
        };
        _panel.Children.Insert(0, new Element
        {
            Place = Place.Fill(),
            Mask = Mask.Rounded(Radius),
            Children = [new Glow(Color.White.Fade(0.08f)) { Place = Place.TopCentre(-LightHeight, 2 * LightWidth, 2 * LightHeight) }],
        });
        Children.Add(_panel);
        SetMessage(title, message, confirmation);
    }

    /// <summary>Marks it as something that went wrong, or can't be undone.</summary>
    public bool IsAlert { init => _alert.Active = value; }

    /// <summary>What stands above the title.</summary>
    public Element Picture { init => _texts.Children.Insert(0, value); }

    /// <summary>A picture over the whole width at the upper edge, 920 wide, with a cross that closes the popup.</summary>
    public Element Banner
    {
        init
        {
            IconButton close = NewCross(IconButtonGround.OverPicture);
            close.Position = new(24, 24);
            // Round at the top only: the lower corners of the mask lie below the picture.
            Element frame = new() { Place = Place.Fill(0, 0, 0, -Radius), Mask = Mask.Rounded(Radius), Children = [value] };
            _panel.Top = new Element { Height = value.Place.Size.Y, Children = [frame, close] };
            _texts.Padding = _texts.Padding with { Top = BelowTexts };
        }
    }

    /// <summary>Whether a cross beside the title closes it, where no button does.</summary>
    public bool HasCross
    {
        init
        {
            if (value) _heading.Children.Add(NewCross(IconButtonGround.None));
        }
    }

    /// <summary>What stands between the texts and the buttons: a field, rewards, a list.</summary>
    public Element Content { init => _texts.Children.Add(value); }

    /// <summary>Whether the player has confirmed, and the popup stays open until that is done.</summary>
    internal bool IsAnswered { get; private set; }

    /// <summary>Replaces the three texts; empty ones take no room.</summary>
    public void SetMessage(TextData title, TextData message = default, TextData confirmation = default)
    {
        _title.TextData = title;
        Fill(_message, message);
        Fill(_confirmation, confirmation);
    }

    /// <summary>
    /// Adds the button that says yes. Unless told otherwise the popup closes first and then runs the action, so that this may
    /// open the next one; one that stays open is closed by its caller, who can also show meanwhile why it takes long.
    /// </summary>
    public GenericModalPopup AddConfirmAction(TextData label, Action? onConfirm = null, bool closeAutomatically = true, ButtonKind kind = ButtonKind.Primary)
    {
        _confirm = new Choice(label, onConfirm, kind);
        _closeAutomatically = closeAutomatically;
        return this;
    }

    /// <summary>Adds the button that changes nothing. Escape and a tap beside the popup do the same.</summary>
    public GenericModalPopup AddCancelAction(TextData label, Action? onCancel = null)
    {
        _cancel = new Choice(label, onCancel, ButtonKind.Secondary);
        return this;
    }

    /// <summary>Adds one more way on, which closes the popup too.</summary>
    public GenericModalPopup AddOtherAction(TextData label, Action onChosen)
    {
        _others.Add(new Choice(label, onChosen, ButtonKind.Secondary));
        return this;
    }

    /// <summary>Opens it, or lets it wait until those before it are answered. With an owner it closes when that hides.</summary>
    public void Open(Element? owner = null)
    {
        PopupQueue queue = OverlayHost.Current.Popups;
        if (owner is { ActiveInTree: false })
        {
            // Whoever wanted to know has left meanwhile.
            _asked?.TrySetResult(false);
            Destroy();
            return;
        }
        IsAnswered = false;
        if (_panel.Foot is null) AddButtons();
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
        if (!IsOpen) return;
        IsAnswered = true;
        _asked?.TrySetResult(true);
        if (_closeAutomatically) Close();
        else OverlayHost.Current.Popups.ShowNext();
        Run(_confirm);
    }

    /// <summary>What the cancel button does, and what stands for it.</summary>
    public void OnCancelButtonPressed()
    {
        if (!IsOpen) return;
        Close();
        Run(_cancel);
    }

    /// <summary>A popup with a single way on takes it.</summary>
    protected override void Dismiss()
    {
        if (_confirm is not null && !CanTurnAway) OnConfirmButtonPressed();
        else OnCancelButtonPressed();
    }

    private protected override void DismissByTap()
    {
        if (CanTurnAway) OnCancelButtonPressed();
    }

    private protected override void OnClosing()
    {
        _asked?.TrySetResult(false);
        OverlayHost.Current.Popups.Remove(this);
    }

    private protected override Tween Enter(Pace pace) =>
        new TweenSequence().Join(_panel.ScaleTo(1, pace).From(new(SmallestScale))).Join(_panel.FadeTo(1, pace).From(0));

    private protected override Tween Exit(Pace pace) => new TweenSequence().Join(_panel.ScaleTo(SmallestScale, pace)).Join(_panel.FadeTo(0, pace));

    private bool CanTurnAway => _hasCross || _cancel is not null;

    private IconButton NewCross(IconButtonGround ground)
    {
        _hasCross = true;
        return new IconButton(MaterialIconKind.Close, ground) { Press = OnCancelButtonPressed };
    }

    private static void Run(Choice? choice)
    {
        if (choice?.Chosen is { } chosen) Guard.Call(chosen);
    }

    /// <summary>Two stand side by side, the way back at the left. More, or longer ones, stand on top of each other, the way on above.</summary>
    private void AddButtons()
    {
        List<Button> buttons = [];
        if (_confirm is { } confirm) buttons.Add(new Button(confirm.Label, confirm.Kind) { Press = OnConfirmButtonPressed });
        foreach (Choice other in _others) buttons.Add(new Button(other.Label, other.Kind) { Press = () => Choose(other) });
        if (_cancel is { } cancel) buttons.Add(new Button(cancel.Label, _others.Count > 0 ? ButtonKind.Quiet : cancel.Kind) { Press = OnCancelButtonPressed });

        const float half = (PanelWidth - 2 * Side - ButtonGap) / 2;
        bool sideBySide = buttons.Count <= 2 && buttons.TrueForAll(button => button.Measure(float.PositiveInfinity).X * TextFrame.UsualShrinking <= half);
        Line line = sideBySide ? new Row() : new Column();
        line.Gap = ButtonGap;
        if (sideBySide) buttons.Reverse();
        foreach (Button button in buttons)
        {
            if (sideBySide) button.Grow = 1;
            line.Children.Add(button);
        }
        if (buttons.Count > 0) _panel.Foot = line;
    }

    private void Choose(Choice other)
    {
        if (!IsOpen) return;
        Close();
        Run(other);
    }

    private static void Fill(LocalizedText line, TextData text)
    {
        line.TextData = text;
        line.Active = !text.IsNullOrEmpty;
    }

    private sealed record Choice(TextData Label, Action? Chosen, ButtonKind Kind);
}
