namespace Zarn.UI.Foundation;

/// <summary>Lets an element stand differently in a wide window: told how screens stand there when it comes into sight, and whenever that changes.</summary>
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
