using Zarn.Engine;
using Zarn.Engine.Text;
using Zarn.Localisation;
using Zarn.UI;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.UI;

public sealed class PageTests : IDisposable
{
    private readonly Player _player = new();
    private readonly Element _ground = new() { Place = Place.Fill(), Children = [new Label(TextStyle.Lead) { Text = "Ground" }] };

    public PageTests() => _player.Show(_ground);

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Each_way_back_leads_to_the_page_below_and_that_is_as_it_was()
    {
        Action<Numbered>[] ways = [_ => _player.Escape(), page => page.Close(), _ => _player.Swipe(new(200, 900), new(700, 900)), page => _player.Press(page.Bar.Find<IconButton>()!)];
        foreach (Action<Numbered> leave in ways)
        {
            Numbered[] pages = [new(1), new(2), new(3)];
            foreach (Numbered page in pages)
            {
                Pages.Open(page);
                _player.Wait(0.5);
            }
            Assert.Equal([false, false, true], pages.Select(page => page.ActiveInTree));
            Assert.False(_ground.ActiveInTree);
            for (int i = pages.Length - 1; i >= 0; i--)
            {
                leave(pages[i]);
                _player.Wait(0.5);
                Assert.False(pages[i].Exists);
                Assert.True(i > 0 ? pages[i - 1].ActiveInTree : _ground.ActiveInTree);
                Assert.Equal(new Area(0, 0, 1080, 1920), (i > 0 ? pages[i - 1] : _ground).CanvasArea);
            }
            Assert.False(Pages.AreOpen);
        }
    }

    private sealed class Numbered : Page
    {
        public Numbered(int number)
        {
            Bar = new ScreenBar(TextData.Literal($"Page {number}"), Close);
            Children = [Bar];
        }

        public ScreenBar Bar { get; }
    }
}
