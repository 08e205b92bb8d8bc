namespace Zarn.UI.Foundation;

/// <summary>Adapts an element to the width of the window. Called with the columns when the element appears, and whenever they change.</summary>
public sealed class FitsWindow(Action<Columns> stand) : Behaviour
{
    protected override void OnEnabled()
    {
        Stage.Current.CanvasChanged += Stand;
        Stand();
    }

    protected override void OnDisabled() => Stage.Current.CanvasChanged -= Stand;

    private void Stand() => stand(new Columns(Stage.Current.Canvas.X));
}
