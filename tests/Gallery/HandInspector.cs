using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.Store;
using Zarn.UI.Overlays;

namespace Zarn.Gallery;

/// <summary>Puts the hand on everything that can be pressed and finds what doesn't answer: to the pointer, to a press, or to the keyboard.</summary>
internal static class HandInspector
{
    private static readonly TextData[] _waysOut =
    [
        Texts.Button_ToTheEvents, Texts.Button_ToTheShop, Texts.Button_ToTheCollection, Texts.Button_ToTheNews, Texts.Button_ToTheEventPacks,
        Texts.Events_SeeUpcoming, Texts.Shop_SeePacks, Texts.Collection_BuySlots, Texts.EventStarted_EditLineUp_Home,
    ];

    // All of a type answer alike, and looking takes time.
    private static readonly HashSet<Type> _seen = [];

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

    /// <summary>Takes every way out of a screen and finds those that lead nowhere.</summary>
    public static IEnumerable<string> LookForDeadEnds(Stage stage)
    {
        foreach (Button way in stage.Root.FindAll<Button>().Where(static button => _waysOut.Contains(button.Text)).ToArray())
        {
            if (!way.ActiveInTree || !way.Reacts || !stage.Input.Reaches(way))
                continue;
            int reached = Signposts.Reached.Count;
            string[] seen = [.. TextInspector.Read(stage)];
            way.Click();
            for (int frame = 0; frame < 10; frame++)
                stage.Step(TimeSpan.FromSeconds(0.1));
            if (Signposts.Reached.Count == reached && TextInspector.Read(stage).SequenceEqual(seen))
                yield return $"“{way.Text}” leads nowhere";
        }
    }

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
