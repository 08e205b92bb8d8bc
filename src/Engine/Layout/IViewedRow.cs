namespace Zarn.Engine.Layout;

/// <summary>A view of a <see cref="RowList"/> that wants to know when its row is looked at, say to stop a video that has left.</summary>
public interface IViewedRow
{
    /// <summary>The row's middle has come into sight.</summary>
    void OnEnterView();

    /// <summary>It has left, or the view is about to show another row.</summary>
    void OnExitView();
}
