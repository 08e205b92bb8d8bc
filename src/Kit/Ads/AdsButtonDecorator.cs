namespace Zarn.Ads;

/// <summary>Has a button show an advertisement as often as its placement has something to give.</summary>
public sealed class AdsButtonDecorator : Behaviour
{
    private readonly IAdsManager _ads;
    private readonly AdPlacement _placement;
    private bool _isWatching;

    public AdsButtonDecorator(IAdsManager ads, AdPlacement placement)
    {
        (_ads, _placement) = (ads, placement);
        Follow(ads.GetAdAvailability(placement), _ => ShowWhetherOpen());
    }

    /// <summary>Raised when the player has what the advertisement promises.</summary>
    public event Action? AdShown;

    private ButtonBase Button => (ButtonBase)Owner;

    /// <summary>Lets it be pressed if there is something to have, also when that has begun by itself.</summary>
    public void ShowWhetherOpen() => Button.Interactable = !_isWatching && _ads.GetAdAvailability(_placement).Value.Available;

    protected override void OnCreated()
    {
        base.OnCreated();
        Button.Pressed += () => Forget(Watch());
    }

    private async Task Watch()
    {
        if (_isWatching)
            return;
        _isWatching = true;
        ShowWhetherOpen();
        try
        {
            if (await new AdHandle(_ads, _placement).Watch())
                Guard.Raise(AdShown);
        }
        finally
        {
            _isWatching = false;
            if (Exists)
                ShowWhetherOpen();
        }
    }
}
