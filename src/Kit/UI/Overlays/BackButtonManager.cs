using Zarn.Engine.Input;
using Zarn.UI.Sounds;

namespace Zarn.UI.Overlays;

/// <summary>
/// Escape and the mouse's back button, in one place. Whatever opens says how it closes; they close what lies on top, and when
/// nothing is open they lead home. Elements do that with a <see cref="BackAction"/>.
/// </summary>
public sealed class BackButtonManager : UISingleton<BackButtonManager>
{
    private readonly List<(Action Back, Element? Screen)> _backActions = [];
    private bool _isPaused;

    /// <summary>The one of this stage, which comes into being when it is first needed.</summary>
    public static BackButtonManager Current
    {
        get
        {
            if (Instance is null)
                Stage.Current.Root.Children.Add(new BackButtonManager());
            return Instance!;
        }
    }

    /// <summary>Leads home when nothing is open, as from the other tabs to the events; false when the player is there already.</summary>
    public Func<bool>? GoHome { get; set; }

    /// <summary>Whether the way out of the game begins with a question.</summary>
    public bool AsksBeforeLeaving { get; set; } = true;

    /// <summary>What that question says, where it isn't the usual.</summary>
    public Func<TextData>? DescribeLeaving { get; set; }

    /// <summary>Whether Escape does nothing at the moment, as in the first minutes of a new player. <see cref="Back"/> still works.</summary>
    public Func<bool>? KeyIsOff { get; set; }

    /// <summary>How many things cover all that could be closed; see <see cref="BackAction.Nothing"/>.</summary>
    internal int Covers { get; set; }

    /// <summary>Remembers how to close what has just opened.</summary>
    public void AddBackAction(Action backAction) => _backActions.Add((backAction, null));

    /// <summary>The same for an element, below those that lie over it: a page that comes into sight again under a leaving one isn't on top yet.</summary>
    internal void AddBackAction(Action backAction, Element screen)
    {
        int place = _backActions.Count;
        while (place > 0 && _backActions[place - 1].Screen is { } above && above.LiesAbove(screen))
            place--;
        _backActions.Insert(place, (backAction, screen));
    }

    /// <summary>Forgets it, because it closed in another way.</summary>
    public void Unregister(Action backAction)
    {
        int last = _backActions.FindLastIndex(entry => entry.Back == backAction);
        if (last >= 0)
            _backActions.RemoveAt(last);
    }

    /// <summary>Ignores the way back until <see cref="Resume"/>.</summary>
    public void Pause() => _isPaused = true;

    /// <summary>Listens again.</summary>
    public void Resume() => _isPaused = false;

    /// <summary>Closes what was opened last, or leads home, or at last out of the game.</summary>
    public void Back()
    {
        if (_isPaused || Covers > 0)
            return;
        int last = _backActions.FindLastIndex(static entry => IsHeard(entry.Screen));
        if (last >= 0)
        {
            (Action latest, Element? screen) = _backActions[last];
            _backActions.RemoveAt(last);
            if (screen is not Modal { Stays: true })
                this.PlaySfx(Sfx.Back);
            Guard.Call(latest);
        }
        else if (GoHome?.Invoke() == true)
            this.PlaySfx(Sfx.Back);
        else
            Leave();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Stage.Current.Input.KeyPressed += Listen;
    }

    protected override void OnDisabled()
    {
        Stage.Current.Input.KeyPressed -= Listen;
        base.OnDisabled();
    }

    /// <summary>What lies on a page that is on its way out has been closed with it.</summary>
    private static bool IsHeard(Element? screen)
    {
        for (; screen is not null; screen = screen.Parent)
            if (!screen.BlocksInput)
                return false;
        return true;
    }

    private void Leave()
    {
        if (!AsksBeforeLeaving)
        {
            Stage.Current.Quit();
            return;
        }
        new GenericModalPopup(Texts.Exit_Popup_Title, DescribeLeaving?.Invoke() ?? Texts.Exit_Popup_Description)
            .AddConfirmAction(Texts.Exit_Popup_Confirm, Stage.Current.Quit)
            .AddCancelAction(Texts.Exit_Popup_Stay)
            .Open();
    }

    private bool Listen(Key key, KeyModifiers modifiers)
    {
        if (key is not (Key.Escape or Key.Back))
            return false;
        if (KeyIsOff?.Invoke() != true)
            Back();
        return true;
    }
}
