namespace Zarn.UI.Panels;

/// <summary>Something that is offered at the top of a list as long as there is reason to. Without any it takes no room.</summary>
public sealed class Offered : Column
{
    private readonly Func<ButtonBase?> _find;

    /// <param name="find">Makes what is offered now, with a <see cref="ButtonBase.Subject"/> that says what it is.</param>
    public Offered(Func<ButtonBase?> find)
    {
        _find = find;
        Place = Place.Top();
        Active = false;
    }

    /// <summary>Looks whether there is something else by now. What is hidden can't follow anything, so whoever shows it says when.</summary>
    public void Refresh()
    {
        ButtonBase? now = _find();
        Active = now is not null;
        if (Children is [ButtonBase shown] && Equals(shown.Subject, now?.Subject))
            return;
        Children = now is null ? [] : [now];
    }
}
