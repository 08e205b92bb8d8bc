/*
 * Keeps the News tab and UnseenNews in step with the feature switch; it must be added to a
 * MainMenu, since Follow casts its owner.
 */
using Zarn.Engine;
using Zarn.Online.Parameters;
using Zarn.SportsData;
using Zarn.SportsData.News;
using Zarn.UI;

namespace Zarn.App.Menu;

/// <summary>Takes the news out of the main menu when the league switches them off, and brings them back.</summary>
internal sealed class NewsSwitch(IFeatureSwitchesManager switches, IContentManager content) : Behaviour
{
    /// <summary>
    /// Null while the news is off. Repeated updates with the switch on therefore add only one.
    /// </summary>
    private UnseenNews? _unseen;

    /// <summary>
    /// Follow is called once directly, because the event reports only later updates.
    /// </summary>
    protected override void OnEnabled()
    {
        switches.OnFeatureSwitchUpdated += Follow;
        Follow();
    }

    protected override void OnDisabled() => switches.OnFeatureSwitchUpdated -= Follow;

    private void Follow()
    {
        bool isOn = switches.GetFeatureSwitch(FeatureSwitch.LeagueNews);
        ((MainMenu)Owner).SetInUse(MainMenuSubMenus.News, isOn);
        if (isOn)
        {
            _unseen ??= Owner.Add(new UnseenNews(content));
        }
        else if (_unseen is { } unseen)
        {
            Owner.Remove(unseen);
            _unseen = null;
        }
    }
}
