using Zarn.UI.Overlays;

namespace Zarn.Clans.Screens;

/// <summary>Toasts that ask something, one about each club or manager at most.</summary>
internal sealed class StandingToasts
{
    private readonly Dictionary<Guid, Toast> _toasts = [];
    private readonly Live<IReadOnlySet<Guid>> _about = new(new HashSet<Guid>());

    /// <summary>Whom those are about that the player sees, or leads to by their arrows.</summary>
    public ILive<IReadOnlySet<Guid>> About => _about;

    /// <summary>Shows one, unless it stands already.</summary>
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

    /// <summary>Takes away those about whom there is nothing to ask any more.</summary>
    public void Keep(Func<Guid, bool> isOpen)
    {
        foreach ((_, Toast toast) in _toasts.Where(one => !isOpen(one.Key)).ToArray())
            toast.Close();
    }

    /// <summary>Tells whom they are about. In a live game they wait unseen.</summary>
    public void Tell() => _about.Value = OverlayHost.Current.Toasts.HoldsQuestions.Value ? new HashSet<Guid>() : _toasts.Keys.ToHashSet();
}
