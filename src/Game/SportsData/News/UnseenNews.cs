using Zarn.Engine;
using Zarn.SportsData.Athletes;
using Zarn.UI;

namespace Zarn.SportsData.News;

/// <summary>Marks the news tab of the main menu while there are news that the player hasn't seen.</summary>
public sealed class UnseenNews(IContentManager content) : Behaviour
{
    /// <inheritdoc/>
    protected override void OnEnabled()
    {
        content.OnFetchLatestLeagueNews += Mark;
        Forget(content.FetchLeagueNews(Gone));
    }

    /// <inheritdoc/>
    protected override void OnDisabled() => content.OnFetchLatestLeagueNews -= Mark;

    private void Mark(PlayerNewsList list) => ((MainMenu)Owner).Mark(MainMenuSubMenus.News, SeenNews.HasNewer(list) ? Badge.Dot : 0);
}
