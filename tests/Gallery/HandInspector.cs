using Material.Icons;
using SkiaSharp;
using Zarn.Community.Films;
using Zarn.Engine.Input;
using Zarn.Engine.Windows;
using Zarn.Profile.Settings;
using Zarn.Store;
using Zarn.UI.Lineups;
using Zarn.UI.Overlays;

namespace Zarn.Gallery;

/// <summary>Puts the hand on everything that can be pressed and finds what doesn't answer: to the pointer, to a press, or to the keyboard.</summary>
internal static class HandInspector
{
    // All of a type answer alike, and looking takes time.
    private const int MostLooks = 5;

    private static readonly HashSet<Type> _seen = [];
    private static readonly HashSet<string> _pressed = [];

    public static IEnumerable<string> LookForDeafControls(Stage stage)
    {
        foreach (Element element in stage.Root.FindAll<Element>().ToArray())
        {
            if (element is Blocker or Label || element.Get<IPointerClick>() is null || !element.CatchesInput || element.GetType().Assembly == typeof(Element).Assembly)
                continue;
            if (element is not ButtonBase button)
                yield return $"{element.Name} can be pressed and is no {nameof(ButtonBase)}";
            else if (!button.Reacts || !stage.Input.Reaches(button))
                continue;
            else
            {
                if (button is IconButton { Tip.IsNullOrEmpty: true })
                    yield return $"nobody knows what {button.Name} means";
                if (!_seen.Add(button.GetType()))
                    continue;
                foreach (string way in Try(stage, button))
                    yield return $"{button.GetType().Name} doesn't answer {way}";
            }
        }
    }

    /// <summary>Presses all that can be pressed on a screen and finds where nothing comes of it: nothing changes, and nobody is led anywhere.</summary>
    public static IEnumerable<string> LookForDeadEnds(Stage stage)
    {
        foreach (ButtonBase button in stage.Root.FindAll<ButtonBase>().Where(static button => ScreenOf(button) is not null && !IsElsewhere(button)).ToArray())
        {
            if (!button.ActiveInTree || !button.Reacts || !stage.Input.Reaches(button) || NameOf(button) is var name && !_pressed.Add(name))
                continue;
            byte[] before = Look(stage);
            (int, object? Page) led = WhereLed(stage);
            button.Click();
            // That the league is being asked is told after a moment.
            if (Enumerable.Range(0, MostLooks).All(_ => HasComeToNothing()))
                yield return $"nothing comes of {name}";
            if (!stage.Input.Reaches(button))
                stage.Input.KeyDown(Key.Escape, KeyModifiers.None);
            Look(stage);

            bool HasComeToNothing() => Look(stage).AsSpan().SequenceEqual(before) && WhereLed(stage) == led && button.Exists;
        }
    }

    /// <summary>All that are called so lead to the same.</summary>
    private static string NameOf(ButtonBase button)
    {
        string? says = button switch { Button { Text: var text } => $"{text}", IconButton { Tip: var tip } => $"{tip}", _ => button.Parent?.GetType().Name };
        return $"{button.GetType().Name} “{string.Concat((says ?? "").Where(static letter => !char.IsDigit(letter)))}” on {ScreenOf(button)!.GetType().Name}";
    }

    private static Element? ScreenOf(ButtonBase button) => button.FindAbove<Page>() ?? button.FindAbove<MainMenu>() ?? (Element?)button.FindAbove<OverlayHost>();

    /// <summary>Every page has its way back from the bar. What the profile and the bell open, later areas add in the menu, and documents are the league's.</summary>
    private static bool IsElsewhere(ButtonBase button) =>
        button is IconButton { Icon: MaterialIconKind.ArrowLeft or MaterialIconKind.Close }
        || (button is not Balance && button.FindAbove<BalanceHeader>() is not null)
        || button.FindAbove<LegalSettingsUI>() is not null
        || MayStay(button);

    /// <summary>Where one is already, what is chosen already, and what the pictures have no league for.</summary>
    private static bool MayStay(ButtonBase button) =>
        button is Toast or StreamView || button.Parent is CardPlace
        || (button is Button { Text: var text } && (text == Texts.Ranking_MyPosition || text == Texts.Button_Claim || text == Texts.Club_ShowOthers));

    /// <summary>The same page of the web opened again is another one.</summary>
    private static (int Reached, object? Page) WhereLed(Stage stage) => (Signposts.Reached.Count, ((MemoryWindow)stage.Window).OpenedPage);

    private static IEnumerable<string> Try(Stage stage, ButtonBase button)
    {
        byte[] atRest = Look(stage);
        button.PointedAt(true);
        byte[] pointedAt = Look(stage);
        if (pointedAt.AsSpan().SequenceEqual(atRest))
            yield return "the pointer";
        button.PointerDown(new PointerEvent());
        if (Look(stage) is var pressed && (pressed.AsSpan().SequenceEqual(pointedAt) || pressed.AsSpan().SequenceEqual(atRest)))
            yield return "a press";
        button.PointerUp(new PointerEvent());
        button.PointedAt(false);
        using SKPictureRecorder recorder = new();
        button.DrawFocus(recorder.BeginRecording(new SKRect(0, 0, 2000, 2000)));
        using SKPicture ring = recorder.EndRecording();
        if (ring.ApproximateOperationCount == 0 || !button.TakesFocus)
            yield return "the keyboard";
    }

    private static byte[] Look(Stage stage)
    {
        stage.Step(TimeSpan.FromSeconds(0.1));
        stage.Step(TimeSpan.FromSeconds(0.1));
        using SKImage image = TextInspector.Draw(stage);
        using SKPixmap pixels = image.PeekPixels();
        return pixels.GetPixelSpan().ToArray();
    }
}
