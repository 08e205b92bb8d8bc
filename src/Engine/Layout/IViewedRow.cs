namespace Zarn.Engine.Layout;

/// <summary>A view in a <see cref="RowList"/> that is told when its row comes into sight and leaves, for example to stop a video.</summary>
public interface IViewedRow
{
    /// <summary>The middle of the row has come into sight.</summary>
    void OnEnterView();

    /// <summary>The middle of the row has gone out of sight, or the view is about to show another row.</summary>
    void OnExitView();
}
