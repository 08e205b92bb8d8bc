using Zarn.Online.Parameters;

namespace Zarn.SportsData.News;

/// <summary>Removes the news tab from the main menu when the league switches news off, and adds it again when they are on.</summary>
internal sealed class NewsSwitch : Behaviour
{
    private readonly IContentManager _content;
    private UnseenNews? _unseen;

    public NewsSwitch(IFeatureSwitchesManager switches, IContentManager content)
    {
        _content = content;
        Follow(switches.On, on => Turn(on.Contains(FeatureSwitch.LeagueNews)));
    }

    private void Turn(bool isOn)
    {
        ((MainMenu)Owner).SetInUse(MainMenuSubMenus.News, isOn);
        if (isOn)
        {
            _unseen ??= Owner.Add(new UnseenNews(_content));
        }
        else if (_unseen is { } unseen)
        {
            Owner.Remove(unseen);
            _unseen = null;
        }
    }
}
