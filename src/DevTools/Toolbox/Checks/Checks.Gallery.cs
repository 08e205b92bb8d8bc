using Zarn.DevTools.Host;
using Zarn.Gallery;

namespace Zarn.DevTools.Toolbox.Checks;

/// <summary>Pictures of the window for uncaught exceptions.</summary>
internal sealed class CheckPictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        new("toolbox-exception", static () => new Element { Place = Place.Fill() })
        {
            Then = static (stage, _) =>
            {
                ExceptionHandler handler = new();
                DearImGuiEngine gui = new();
                gui.Add(handler);
                stage.Root.Add(gui);
                stage.Root.Add(handler);
                handler.OnLogMessageReceived(EngineLogLevel.Error, "InvalidOperationException: 100 % of “Zarn” — gone…", "   at Zarn.Engine.Guard.Call(Action action)\n   at Zarn.Engine.Stage.Step(TimeSpan elapsed)");
            },
        },
    ];
}
