using System.Diagnostics;
using System.Numerics;
using Zarn.App;
using Zarn.Clans;
using Zarn.Connectivity;
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.Ftue;
using Zarn.Game.Tests.Events;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.UI.Lessons;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>
/// A player who presses random things, preferably those that were rarely pressed, while the league has its troubles. Whatever happens, the game must
/// not fail or trap the player, and in the end it must show the league's data.
/// </summary>
/// <param name="seed">Makes the choices. The same seed can still lead to another game, because the game's own dice and threads differ.</param>
internal sealed class RestlessPlayer(Playthrough play, int seed)
{
    private const int MovesInSession = 60, StepsRemembered = 40, TriesToGetHome = 200, ShortPress = 12, LongPress = 30;

    private const int TroubleOneIn = 13, RestartOneIn = 120, OthersTurnOneIn = 6;

    /// <summary>
    /// The number of sessions in which the player has little. After them he has plenty of money, and hardly any room for more cards.
    /// </summary>
    private const int Newcomer = 2, Fortune = 5000, RoomLeft = 5;

    private static readonly TimeSpan _moment = TimeSpan.FromSeconds(1);

    /// <summary>After this time without trouble, the league's notices have arrived and disappeared again.</summary>
    private static readonly TimeSpan _quiet = TimeSpan.FromSeconds(15);

    /// <summary>The game asks every minute again for data that it has missed.</summary>
    private static readonly TimeSpan _catchingUp = TimeSpan.FromSeconds(90);

    /// <summary>Time for counting numbers, flying cards and late answers.</summary>
    private static readonly TimeSpan _settling = TimeSpan.FromSeconds(10);

    /// <summary>The league's notices take real time, for which the game's clock doesn't wait.</summary>
    private static readonly TimeSpan _delivery = TimeSpan.FromMilliseconds(20);

    private static readonly string[] _words = [Acquaintance.Name, "a", "Zarn", "x@y.zz", "  ", "<b>'\"%{0}", "ÄÖ漢字🏈", new('W', 300)];

    private static readonly Key[] _keys = [Key.Escape, Key.Escape, Key.Escape, Key.Back, Key.Tab, Key.Tab, Key.Enter, Key.Space, Key.Down, Key.Right, Key.PageDown, Key.Home, Key.Backspace];

    private static readonly int[] _tooMuch = [400, 413, 429];

    private static readonly string[] _notItsFault = ["Refused by a test", "The request is broken"];

    /// <summary>Features that are usually off. They are on in every second game.</summary>
    private static readonly FeatureSwitch[] _extras =
        [FeatureSwitch.FenwoldPopup, FeatureSwitch.AdHalfTime, FeatureSwitch.AdDailyAdrenaline, FeatureSwitch.AdDailyPack, FeatureSwitch.AdBannerUpcomingEvents, FeatureSwitch.AdBannerLeagueNews];

    /// <summary>The sizes of the window. Most have room for two screens.</summary>
    private static readonly (int Width, int Height)[] _windows = [(192, 108), (108, 192), (128, 96), (256, 108), (54, 96), (137, 77)];

    private readonly Random _random = new(seed);
    private readonly Troubles _troubles = new(play, seed);
    private readonly Dictionary<string, int> _pressed = [];
    private readonly HashSet<Type> _seen = [];
    private readonly Queue<string> _steps = new();
    private readonly WhatWasTold _told = new(play);
    private readonly Guid _device = new(seed, 0, 0, new byte[8]);
    private readonly List<DueNews> _due = [];
    private Acquaintance? _other;
    private string? _fault;
    private DateTime _kickoff;
    private int _logRead;

    /// <summary>How often each kind of element was pressed on each screen, and each undertaking was started.</summary>
    public IReadOnlyDictionary<string, int> Pressed => _pressed;

    private Undertakings Undertakings => field ??= new Undertakings(play, new Random(seed), look: () => LookAround(isCalm: true));

    private static bool IsSignedIn => OnlineSDK.Exists && OnlineSDK.Instance.State == EOnlineSDKState.Ready;

    /// <summary>The pages and overlays that were visible.</summary>
    public IReadOnlySet<Type> Seen => _seen;

    /// <summary>Plays a new game for this number of sessions. An error is thrown together with the last steps.</summary>
    public static RestlessPlayer Play(int seed, int sessions)
    {
        using Playthrough play = Playthrough.Start(studio: new ReadyStudio(), switches: seed % 2 == 0 ? _extras.ToDictionary(static one => $"{one}", static _ => true) : null);
        RestlessPlayer player = new(play, seed);
        EngineLog.Logged += player.Hear;
        int session = 0;
        try
        {
            for (; session < sessions; session++)
            {
                if (session == Newcomer)
                    player.SkipWeeks();
                player.PlaySession(hasTrouble: session % 2 == 1);
            }
        }
        catch (Exception error)
        {
            throw new InvalidOperationException($"Seed {seed}, session {session}: {(error is Xunit.Sdk.IAssertionException ? error.Message : error)}\nBefore that: {string.Join(" > ", player._steps)}", error);
        }
        finally
        {
            player._other?.Dispose();
            EngineLog.Logged -= player.Hear;
        }
        return player;
    }

    /// <summary>Whether an element is a page or an overlay.</summary>
    public static bool IsScreen(Type type) => type.IsSubclassOf(typeof(Page)) || type.IsSubclassOf(typeof(Modal));

    private void PlaySession(bool hasTrouble)
    {
        Resize();
        MeetSomebody();
        TakePart();
        if (!hasTrouble)
            Undertake();
        for (int move = 0; move < MovesInSession; move++)
        {
            // Jump to the kick-off of the player's event, so that he can watch the game, and claim its rewards in a later session.
            if (move == MovesInSession / 3 && _kickoff > DateTime.MinValue)
                JumpTo(_kickoff);
            if (hasTrouble && _random.Next(TroubleOneIn) == 0)
                Note(_troubles.Make());
            if (hasTrouble && _random.Next(RestartOneIn) == 0)
                StartAgain();
            // Read the notices before a press can close them.
            LookAround(isCalm: !hasTrouble);
            Move();
            if (_random.Next(OthersTurnOneIn) == 0)
                LetOtherAct();
            ReadLog();
            if (!hasTrouble)
                Compare(_settling);
        }
        Note("all is calm");
        play.Calm();
        Playthrough.SetNetwork(SimulatedNetwork.None);
        GoHome();
        play.Rest(_quiet);
        GoHome();
        ReadLog();
        Compare(_catchingUp);
        Settle(() => _told.PromisesMore ? "Something is on its way for ever" : _other?.FindDifference(play), _catchingUp);
    }

    /// <summary>Creates the other player, who goes on when this player's game is restarted.</summary>
    private void MeetSomebody()
    {
        if (_other is null && IsSignedIn)
            _other = new Acquaintance(play, _device, _random);
    }

    private void LetOtherAct()
    {
        if (_other is null || !IsSignedIn)
            return;
        Note($"{Acquaintance.Name} {_other.Act()}");
    }

    /// <summary>Carries out one longer plan. Only in sessions without trouble.</summary>
    private void Undertake()
    {
        if (!IsHome())
            return;
        (string what, Action act) = Undertakings.Choose();
        Note(what);
        _pressed[what] = _pressed.GetValueOrDefault(what) + 1;
        act();
    }

    /// <summary>Gives the player what real ones have after weeks: a won event, money, and an almost full collection.</summary>
    private void SkipWeeks()
    {
        Note("wins an event and becomes rich");
        // An event that begins too soon can't be won any more.
        ZarnEvent won = play.NextEvent(ahead: 2 * _quiet);
        // Only the league jumps to that day, as the game would need a frame for every moment.
        DateTime eve = won.GetNextGameSchedule()!.GameTimeUTC - _catchingUp;
        JumpTo(eve);
        play.Until(() => OnlineSDK.Instance.Get<ServerTimeManager>().UtcNow >= eve, "nobody hears of the league's new time");
        play.Win(won);
        OnlineSDK online = OnlineSDK.Instance;
        ISecondaryStoreManager store = online.Get<ISecondaryStoreManager>();
        CardManager known = online.Get<CardManager>();
        Guid[] cards = [.. known.ChecklistCards.Values.SelectMany(static all => all).Except(known.FreeAgentCards.Keys)];
        Guid[] money = [.. online.Get<CatalogManager>().SearchItems().Where(static item => CurrencyTypeMap.GetCurrencyTypeFromItem(item) is not (null or CurrencyType.CollectionCardSlot)).Select(static item => item.Id)];
        int room = Math.Max(0, store.PlayerCurrencies.Value.CollectionCardSlotQuantity - store.CardCount - RoomLeft);
        play.InLeague(league => league.Give(online.ProfileId, [.. _random.GetItems(cards, room), .. Enumerable.Repeat(money, Fortune).SelectMany(static all => all)]));
        play.Wait(store.RequestInventoryAsync());
    }

    private void JumpTo(DateTime time) => play.InLeague(league => league.Now < time ? league.Jump(time) : Task.CompletedTask);

    /// <summary>The game must have and show the league's data within this time.</summary>
    private void Compare(TimeSpan patience) => Settle(() => string.Join('\n', LeagueBooks.FindDifferences(play)), patience);

    /// <summary>Waits until there is no difference any more.</summary>
    private void Settle(Func<string?> findDifference, TimeSpan patience)
    {
        TimeSpan end = Time.Real + patience;
        try
        {
            while (IsSignedIn && findDifference() is { Length: > 0 } difference)
            {
                Assert.True(Time.Real < end, difference);
                play.Rest(_moment);
                Thread.Sleep(_delivery);
            }
        }
        catch (OperationCanceledException) when (!IsSignedIn)
        {
            // The player has signed out, so there is nothing to compare.
        }
    }

    /// <summary>Records the visible screens, and checks the notices: they must be true, and without trouble none may be missing.</summary>
    private void LookAround(bool isCalm)
    {
        _seen.UnionWith(play.Stage.Root.FindAll<Element>().Where(static element => element.ActiveInTree).Select(static element => element.GetType()).Where(IsScreen));
        ReadNotices();
        _due.AddRange(_other?.TakeDue() ?? []);
        if (!isCalm || MainMenu.Instance is null)
            _due.Clear();
        else if (_due.Count > 0)
            Settle(FindUntold, _settling);
    }

    private void ReadNotices()
    {
        List<string> lies = _told.FindLies();
        Assert.True(lies.Count == 0, $"He was told {string.Join('\n', lies)}");
    }

    /// <summary>Whether he has another club already, or isn't its captain any more. The game then drops the news of how it was before.</summary>
    private static bool IsOver(TextData news)
    {
        IClanManager clans = Playthrough.Universe.Clans.Clans;
        return news == Texts.Toast_YouAreCaptain ? !clans.IsCaptain : clans.Clan.Value.IsMember;
    }

    private string? FindUntold()
    {
        ReadNotices();
        _due.RemoveAll(one => _told.Knows(one.Words, one.Begun) || (IsLate(one) && IsOver(one.Words)));
        return _due.Find(IsLate) is { } late ? $"Nobody tells him “{late.Words}”" : null;

        static bool IsLate(DueNews news) => Time.Real > news.Done + _quiet;
    }

    /// <summary>Registers a line-up for the next event, because random presses seldom make a complete one.</summary>
    private void TakePart()
    {
        if (!IsSignedIn || Team.NextEvent(OnlineSDK.Instance) is not { Lineup: null } next)
            return;
        Note("registers a line-up");
        List<Guid> team = Team.OfFreeAgents(OnlineSDK.Instance, next), others = Team.OfFreeAgents(OnlineSDK.Instance, next, choice: 1);
        play.Wait(OnlineSDK.Instance.Get<IEventManager>().RegisterLineup(next, team, [.. others.Except(team).Take(next.Constraint.BenchedSlots)]));
        _kickoff = next.GetNextGameSchedule()!.GameTimeUTC;
    }

    private void Move()
    {
        if (play.Stage.Quitting.IsCancellationRequested)
            StartAgain();
        switch (_random.Next(20))
        {
            case > 0 when IsTaught:
                Press(Key.Enter);
                break;
            case 0:
                Drag();
                break;
            case 1 or 2:
                Press(_keys[_random.Next(_keys.Length)]);
                break;
            case 3:
                Wait(TimeSpan.FromSeconds(_random.Next(4) == 0 ? 120 : 5));
                break;
            case 4:
                Resize();
                break;
            default:
                PressSomething();
                break;
        }
        play.Run(_random.Next(3) * _random.NextDouble() * _moment);
    }

    private void PressSomething()
    {
        List<Element> choice = [.. play.Stage.Root.FindAll<Element>().Where(CanBePressed)];
        if (choice.Count == 0)
        {
            PressAnywhere();
            return;
        }
        double[] weights = [.. choice.Select(GetWeight)];
        double left = _random.NextDouble() * weights.Sum();
        int chosen = Array.FindIndex(weights, weight => (left -= weight) < 0);
        Element target = choice[Math.Max(0, chosen)];
        foreach (string name in new[] { KindOf(target), NameOf(target) })
            _pressed[name] = _pressed.GetValueOrDefault(name) + 1;
        Note(NameOf(target));
        play.Press(target, frames: _random.Next(10) == 0 ? LongPress : _random.Next(1, ShortPress));
        if (target is TextInput { Focused: true } field)
            Type(field);
        else if (_random.Next(10) == 0 && target.Exists)
            play.Press(target);
    }

    /// <summary>Presses a random place, which some scenes need to go on.</summary>
    private void PressAnywhere()
    {
        Note("presses anywhere");
        Vector2 at = RandomPoint();
        play.Stage.Input.PointerPressed(at.X, at.Y);
        play.Step();
        play.Stage.Input.PointerReleased(at.X, at.Y);
        play.Run(_moment);
    }

    private void Type(TextInput field)
    {
        if (_random.Next(2) == 0)
            field.SelectAll();
        string word = _random.Next(2) == 0 ? $"Nr{_random.Next(100_000)}" : _words[_random.Next(_words.Length)];
        Note($"types {word[..Math.Min(word.Length, 10)]}");
        play.Stage.Input.TextTyped(word);
        if (_random.Next(2) == 0)
            play.Press(Key.Enter);
    }

    private void Press(Key key)
    {
        Note($"{key}");
        play.Press(key);
    }

    private void Drag()
    {
        Vector2 from = RandomPoint(), way = (RandomPoint() - from) / 5;
        Note($"drags from {from:0} by {5 * way:0}");
        play.Stage.Input.PointerPressed(from.X, from.Y);
        for (int i = 1; i <= 5; i++)
        {
            play.Stage.Input.PointerMoved(from.X + i * way.X, from.Y + i * way.Y);
            play.Step();
        }
        play.Stage.Input.PointerReleased(from.X + 5 * way.X, from.Y + 5 * way.Y);
        play.Step();
    }

    private void Resize()
    {
        (int width, int height) = _windows[_random.Next(_windows.Length)];
        Note($"makes the window {width} × {height}");
        play.Resize(width, height);
    }

    private Vector2 RandomPoint() => play.Stage.ToPixels(play.Stage.Canvas * new Vector2(_random.NextSingle(), _random.NextSingle()));

    private void Wait(TimeSpan time)
    {
        Note($"waits {time.TotalSeconds:0} s");
        play.Rest(time);
    }

    private void StartAgain()
    {
        Note("the game starts again");
        ReadLog();
        _other?.Dispose();
        _other = null;
        play.StartAgain();
        _logRead = 0;
    }

    /// <summary>Looks for the way back to the main menu.</summary>
    private void GoHome()
    {
        for (int tries = 0; !IsHome(); tries++)
        {
            Assert.True(tries < TriesToGetHome, $"There is no way back to the main menu from {string.Join(" on ", play.Stage.Root.FindAll<Element>().Where(static one => one.ActiveInTree && IsScreen(one.GetType())).Select(static one => one.GetType().Name).Reverse())}. {play.Describe()}");
            if (play.Stage.Quitting.IsCancellationRequested)
                StartAgain();
            else if (_random.Next(2) == 0)
                Press(Key.Escape);
            else
                PressSomething();
            play.Run(_moment);
            LookAround(isCalm: false);
        }
    }

    private bool IsHome() => !play.Stage.Quitting.IsCancellationRequested && play.IsOpen<MainMenu>() && !Pages.AreOpen && play.Stage.Root.Find<Modal>() is null
        && OnlineSDK.Instance.State == EOnlineSDKState.Ready && Playthrough.Universe.Store.Rewards.CurrentReward is null;

    /// <summary>Whether a lesson shows a text, and waits for a press.</summary>
    private bool IsTaught => play.Stage.Root.Find<Guide>()?.Find<Label>() is not null;

    /// <summary>An error of the engine is a fault of the code that called it.</summary>
    private void Hear(EngineLogLevel level, string message, string? stack)
    {
        if (level == EngineLogLevel.Error && !CameAfterTheEnd(stack ?? ""))
            _fault ??= stack ?? $"{message}\n{new StackTrace(skipFrames: 3, fNeedFileInfo: true)}";
    }

    /// <summary>
    /// Whether the error comes from a task that was still running when the game was closed. A real program doesn't exist any more then.
    /// </summary>
    private static bool CameAfterTheEnd(string fault) => fault.Contains("No stage is running", StringComparison.Ordinal);

    /// <summary>An unexpected exception in the log is a fault, whatever the league does.</summary>
    private void ReadLog()
    {
        IReadOnlyList<(LogLevel Level, LogCategory Category, string Message)> entries = play.Log.Entries;
        _fault ??= entries.Skip(_logRead).Where(static entry => entry.Level >= LogLevel.Error && entry.Message.Contains("\n   at ", StringComparison.Ordinal) && !CameAfterTheEnd(entry.Message))
            .Select(static entry => entry.Message).FirstOrDefault();
        _logRead = entries.Count;
        // The league refuses what it can't read, what is too long and what comes too fast. The game mustn't send it.
        while (play.LeagueLog.TryDequeue(out string? line))
        {
            // Requests also break off, when the player loses the network or ends the game.
            if (_tooMuch.Any(status => line.Contains($" refused: {status} ", StringComparison.Ordinal)) && !_notItsFault.Any(line.EndsWith))
                _fault ??= line;
        }
        Assert.True(_fault is null, _fault);
    }

    private bool CanBePressed(Element element) => element is Pressable { Reacts: true } or TextInput { WantsText: true }
        && new Area(0, 0, play.Stage.Canvas.X, play.Stage.Canvas.Y).Contains(element.CanvasArea.Centre) && play.Stage.Input.Reaches(element);

    private double GetWeight(Element element) =>
        (element is Pressable { IsNextThing: true } ? 4.0 : 1) / (1 + _pressed.GetValueOrDefault(KindOf(element))) / (1 + _pressed.GetValueOrDefault(NameOf(element)));

    private static string KindOf(Element element) => $"{(element.FindAbove<Modal>() ?? element.FindAbove<Page>() ?? element.Parent)?.GetType().Name}/{element.GetType().Name}";

    private static string NameOf(Element element) => $"{KindOf(element)} “{element.Find<Label>()?.Text}”";

    private void Note(string step)
    {
        _steps.Enqueue(step);
        if (_steps.Count > StepsRemembered)
            _steps.Dequeue();
    }
}
