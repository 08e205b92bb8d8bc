using Zarn.Store;

namespace Zarn.App.Menu;

/// <summary>Takes a newcomer back to the welcome when the league's answer that they are new came only after the menu had opened.</summary>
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
