using Zarn.Engine.Input;
using Zarn.UI.Sounds;

namespace Zarn.UI.Overlays;

/// <summary>
/// Handles Escape and the mouse's back button. Everything that opens registers how it is closed, and they close the uppermost. If nothing is
/// open, they lead to the home page, and from there out of the game. Elements register with a <see cref="BackAction"/>.
/// </summary>
public sealed class BackButtonManager : UISingleton<BackButtonManager>
{
    private readonly List<(Action Back, Element? Screen)> _backActions = [];
    private bool _isPaused;

    /// <summary>The manager of the present stage, created at the first use.</summary>
    public static BackButtonManager Current
    {
        get
        {
            if (Instance is null)
                Stage.Current.Root.Children.Add(new BackButtonManager());
            return Instance!;
        }
    }

    /// <summary>Opens the home page if nothing else is open, as the events from another tab. False if the player is there already.</summary>
    public Func<bool>? GoHome { get; set; }

    /// <summary>Whether the player is asked before the game is closed.</summary>
    public bool AsksBeforeLeaving { get; set; } = true;

    /// <summary>Says in that question what becomes of the player's things while he is away; empty when there is nothing to say.</summary>
    public Func<TextData>? DescribeLeaving { get; set; }

    /// <summary>Whether Escape does nothing at the moment, as in the first minutes of a new player. <see cref="Back"/> still works.</summary>
    public Func<bool>? KeyIsOff { get; set; }

    /// <summary>The number of elements that block the way back; see <see cref="BackAction.Nothing"/>.</summary>
    internal int Covers { get; set; }

    /// <summary>Registers how to close something that has just opened.</summary>
    public void AddBackAction(Action backAction) => _backActions.Add((backAction, null));

    /// <summary>Registers how to close an element. It is inserted below elements that lie above it, such as a page that is still closing.</summary>
    internal void AddBackAction(Action backAction, Element screen)
    {
        int place = _backActions.Count;
        while (place > 0 && _backActions[place - 1].Screen is { } above && above.LiesAbove(screen))
            place--;
        _backActions.Insert(place, (backAction, screen));
    }

    /// <summary>Removes an action, because its element was closed in another way.</summary>
    public void Unregister(Action backAction)
    {
        int last = _backActions.FindLastIndex(entry => entry.Back == backAction);
        if (last >= 0)
            _backActions.RemoveAt(last);
    }

    /// <summary>Ignores the way back until <see cref="Resume"/> is called.</summary>
    public void Pause() => _isPaused = true;

    /// <summary>Ends the pause.</summary>
    public void Resume() => _isPaused = false;

    /// <summary>Closes what was opened last. If nothing is open, it leads to the home page, and from there out of the game.</summary>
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

    /// <summary>Whether an element still takes input. Elements on a page that is closing don't.</summary>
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
        new GenericModalPopup(Texts.Exit_Popup_Title, DescribeLeaving?.Invoke() ?? default)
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
