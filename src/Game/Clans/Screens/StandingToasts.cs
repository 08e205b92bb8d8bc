using Zarn.UI.Overlays;

namespace Zarn.Clans.Screens;

/// <summary>Toasts that stay until the player answers, at most one about each club or manager.</summary>
internal sealed class StandingToasts
{
    private readonly Dictionary<Guid, Toast> _toasts = [];
    private readonly Live<IReadOnlySet<Guid>> _about = new(new HashSet<Guid>());

    /// <summary>The clubs or managers whose toasts the player can see or scroll to.</summary>
    public ILive<IReadOnlySet<Guid>> About => _about;

    /// <summary>Shows a toast, unless there is one about the same club or manager.</summary>
    public void Show(Guid about, Func<Toast> make)
    {
        if (_toasts.ContainsKey(about))
            return;
        Toast toast = make();
        _toasts.Add(about, toast);
        toast.Leaving += _ =>
        {
            _toasts.Remove(about);
            Tell();
        };
        toast.Show();
        Tell();
    }

    /// <summary>Closes the toasts whose question is no longer open.</summary>
    public void Keep(Func<Guid, bool> isOpen)
    {
        foreach ((_, Toast toast) in _toasts.Where(one => !isOpen(one.Key)).ToArray())
            toast.Close();
    }

    /// <summary>Updates <see cref="About"/>. It is empty during a live game, which holds such toasts back.</summary>
    public void Tell() => _about.Value = OverlayHost.Current.Toasts.HoldsQuestions.Value ? new HashSet<Guid>() : _toasts.Keys.ToHashSet();
}
