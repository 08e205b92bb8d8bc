using Zarn.DevTools.Toolbox.Motion;

namespace Zarn.DevTools.Toolbox.Menus;

/// <summary>
/// A menu of one or more panels that can be opened, closed and hidden behind a dock button, each with an optional transition. During a
/// transition the panels take no input.
/// </summary>
/// <remarks>
/// Each request returns whether it has started or was queued; false means that it was refused. Whenever a state is reached, the next
/// queued request is run, before the events for that state are raised. If it isn't possible then, it is dropped.
/// </remarks>
public class BaseMenu : NamedBehaviour
{
    private readonly Queue<Action> _transitionQueue = new();

    /// <summary>How to handle requests that can't be run in the current state.</summary>
    public ConcurrentRequestsBehaviour ConcurrentTransitionRequestBehaviour { get; init; }

    public IReadOnlyList<Element> MenuPanels { get; init; } = [];

    /// <summary>The panel that stays visible when the menu is hidden, with a button that shows the others again.</summary>
    public Element? DockButtonPanel { get; init; }

    /// <summary>Also used when a hidden menu is shown again.</summary>
    public AbstractTransitionGroup? OpeningTransitions { get; init; }

    public AbstractTransitionGroup? ClosingTransitions { get; init; }

    public AbstractTransitionGroup? HidingTransitions { get; init; }

    public MenuState State { get; private set; }

    public event Action? MenuOpened;

    public event Action? MenuClosed;

    public event Action? MenuHidden;

    public bool Open(Action? onComplete = null) => AskToOpen(MenuState.Closed, () => OnOpen(onComplete));

    public bool OpenNoTransition(Action? onComplete = null) => AskToOpen(MenuState.Closed, () => OnOpenNoTransition(onComplete));

    /// <summary>Shows a hidden menu.</summary>
    public bool Show(Action? onComplete = null) => AskToOpen(MenuState.Hidden, () => OnOpen(onComplete));

    public bool Close(Action? onComplete = null) => AskToClose(() => OnClose(onComplete));

    public bool CloseNoTransition(Action? onComplete = null) => AskToClose(() => OnCloseNoTransition(onComplete));

    /// <summary>Hides all panels but the one with the dock button.</summary>
    public bool Hide(Action? onComplete = null) => Ask(
        static state => state is MenuState.Opened,
        static state => state is MenuState.Hiding or MenuState.Hidden,
        () => Begin(MenuState.Hiding, () => OnHide(onComplete)));

    /// <summary>Calls <see cref="Open"/>, for use as a button's action.</summary>
    public void EngineEventOpen() => Open();

    /// <summary>Calls <see cref="Close"/>, for use as a button's action.</summary>
    public void EngineEventClose() => Close();

    /// <summary>Calls <see cref="Show"/>, for use as a button's action.</summary>
    public void EngineEventShow() => Show();

    /// <summary>Calls <see cref="Hide"/>, for use as a button's action.</summary>
    public void EngineEventHide() => Hide();

    /// <summary>Puts the menu into its open state at once, from any other state, without raising events.</summary>
    public void DebugOpen()
    {
        CancelTransitions();
        SwitchPanels(on: true);
        OpeningTransitions?.RunImmediate();
        State = MenuState.Opened;
    }

    /// <summary>Puts the menu into its closed state at once, from any other state, without raising events.</summary>
    public void DebugClose()
    {
        CancelTransitions();
        ClosingTransitions?.RunImmediate();
        SwitchPanels(on: false);
        State = MenuState.Closed;
    }

    protected virtual void OnOpen(Action? onComplete) => Play(OpeningTransitions, animated: true, BeOpened, onComplete);

    protected virtual void OnOpenNoTransition(Action? onComplete) => Play(OpeningTransitions, animated: false, BeOpened, onComplete);

    protected virtual void OnClose(Action? onComplete) => Play(ClosingTransitions, animated: true, BeClosed, onComplete);

    protected virtual void OnCloseNoTransition(Action? onComplete) => Play(ClosingTransitions, animated: false, BeClosed, onComplete);

    protected virtual void OnHide(Action? onComplete) => Play(HidingTransitions, animated: true, BeHidden, onComplete);

    private bool AskToOpen(MenuState from, Action transition) => Ask(
        state => state == from,
        static state => state is MenuState.Opening or MenuState.Opened,
        () => Begin(MenuState.Opening, transition));

    private bool AskToClose(Action transition) => Ask(
        static state => state is MenuState.Opened or MenuState.Hidden,
        static state => state is MenuState.Closed or MenuState.Closing,
        () => Begin(MenuState.Closing, transition));

    /// <summary>Runs a request now, queues it, or refuses it.</summary>
    private bool Ask(Predicate<MenuState> canRunIn, Predicate<MenuState> isPointlessIn, Action run)
    {
        if (canRunIn(State))
        {
            run();
            return true;
        }
        if (isPointlessIn(State) || ConcurrentTransitionRequestBehaviour == ConcurrentRequestsBehaviour.Ignore)
            return false;
        if (ConcurrentTransitionRequestBehaviour == ConcurrentRequestsBehaviour.QueueLast)
            _transitionQueue.Clear();
        _transitionQueue.Enqueue(() =>
        {
            if (canRunIn(State))
                run();
        });
        return true;
    }

    private void Begin(MenuState state, Action transition)
    {
        State = state;
        if (state == MenuState.Opening)
            SwitchPanels(on: true);
        TakeInput(false);
        transition();
    }

    private static void Play(AbstractTransitionGroup? group, bool animated, Action reached, Action? onComplete)
    {
        if (group is not null && animated)
            group.RunTransitions(reached, onComplete);
        else
            (group ?? new TransitionGroup()).RunImmediate(reached, onComplete);
    }

    private void BeOpened()
    {
        TakeInput(true);
        Reach(MenuState.Opened);
        Guard.Raise(MenuOpened);
    }

    private void BeClosed()
    {
        SwitchPanels(on: false);
        Reach(MenuState.Closed);
        Guard.Raise(MenuClosed);
    }

    private void BeHidden()
    {
        foreach (Element panel in MenuPanels)
            if (panel != DockButtonPanel)
                panel.Active = false;
        if (DockButtonPanel is null)
            EngineLog.Warning("Your dock button panel is not set. You will be unable to undock your menu.");
        else
            DockButtonPanel.BlocksInput = true;
        Reach(MenuState.Hidden);
        Guard.Raise(MenuHidden);
    }

    private void Reach(MenuState state)
    {
        State = state;
        if (_transitionQueue.TryDequeue(out Action? next))
            Guard.Call(next);
    }

    private void SwitchPanels(bool on)
    {
        foreach (Element panel in MenuPanels)
            panel.Active = on;
    }

    private void TakeInput(bool takes)
    {
        foreach (Element panel in MenuPanels)
            panel.BlocksInput = takes;
    }

    private void CancelTransitions()
    {
        OpeningTransitions?.CancelTransitions();
        ClosingTransitions?.CancelTransitions();
        HidingTransitions?.CancelTransitions();
    }
}
