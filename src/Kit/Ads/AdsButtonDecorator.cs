namespace Zarn.Ads;

/// <summary>Makes a button show an advertisement. The button can be pressed while the placement's reward is available.</summary>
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

    /// <summary>Raised when the player gets the reward.</summary>
    public event Action? AdShown;

    private ButtonBase Button => (ButtonBase)Owner;

    /// <summary>Enables the button if the reward is available. Call it when the time for that has come, since no change is raised then.</summary>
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
