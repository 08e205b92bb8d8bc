namespace Zarn.UI.Panels;

/// <summary>An offer at the top of a list that is visible only as long as there is a reason for it.</summary>
public sealed class Offered : Column
{
    private readonly Func<ButtonBase?> _find;

    /// <param name="find">Makes the button for the present offer, with its <see cref="ButtonBase.Subject"/>; null if there is none.</param>
    public Offered(Func<ButtonBase?> find)
    {
        _find = find;
        Place = Place.Top();
        Active = false;
    }

    /// <summary>Looks for another offer. It can't notice that by itself while it is hidden, so call it when the list appears.</summary>
    public void Refresh()
    {
        ButtonBase? now = _find();
        Active = now is not null;
        if (Children is [ButtonBase shown] && Equals(shown.Subject, now?.Subject))
            return;
        Children = now is null ? [] : [now];
    }
}
