using Zarn.Store;

namespace Zarn.App.Menu;

/// <summary>Leads newcomers back to their welcome when the league has told only after the start that they are some.</summary>
internal sealed class LateWelcome : Behaviour
{
    private readonly FTUERewardsManager _rewards;
    private readonly Prompts _prompts;
    private readonly Action _welcome;
    private bool _isDue;

    public LateWelcome(StoreManagers store, Prompts prompts, Action welcome)
    {
        (_rewards, _prompts, _welcome) = (store.FirstRewards, prompts, welcome);
        Follow(store.Inventory.Offers, _ => Look());
        Follow(store.Inventory.PlayerCurrencies, _ => Look());
    }

    private bool IsOpen => _rewards.WelcomePack == FirstReward.Open;

    private void Look()
    {
        if (_isDue || !IsOpen)
            return;
        _isDue = true;
        _prompts.WhenFree(_ =>
        {
            if (IsOpen)
                _welcome();
        });
    }
}
