/*
 * Runs a queue of prompts on a bare menu and drives it with a simulated player. The constructor
 * puts the queue into the menu and shows the menu. Each test then hands callbacks to WhenFree,
 * lets time pass with Wait and reads from Seen what has opened. The queue asks for _isGameOn
 * through a delegate, so a test can begin or end a game at any moment.
 */
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.UI;

/// <summary>When a popup may open by itself over the main menu.</summary>
public sealed class PromptsTests : IDisposable
{
    private readonly Player _player = new();
    private readonly Element _menu = new() { Place = Place.Fill() };
    private readonly Prompts _prompts;
    private bool _isGameOn;

    public PromptsTests()
    {
        _prompts = new Prompts(() => _isGameOn);
        _menu.Add(_prompts);
        _player.Show(_menu);
    }

    /// <summary>
    /// Holds the first text found in the open popups, which the tests compare with the title, or
    /// nothing when no popup is open.
    /// </summary>
    private string[] Seen => [.. _player.Stage.Root.FindAll<GenericModalPopup>().SelectMany(static popup => popup.FindAll<LocalizedText>()).Select(static text => $"{text.TextData}").Take(1)];

    [Fact]
    public void Prompts_wait_for_the_uncovered_menu_and_the_end_of_a_game_and_open_one_after_the_other()
    {
        Task page = Pages.Open(new Somewhere());
        Offer("Gift");
        // This callback opens nothing when its turn comes, and the prompts behind it must still
        // follow.
        _prompts.WhenFree(static _ => { });
        Offer("Starter pack");
        Offer("Review");
        _player.Wait(10);
        Assert.Empty(Seen);

        // The game begins before the page closes, so there is no moment at which the menu is free.
        _isGameOn = true;
        _player.Stage.Root.Find<Somewhere>()!.Close();
        _player.Wait(10);
        Assert.True(page.IsCompleted);
        Assert.Empty(Seen);

        _isGameOn = false;
        // Wait(1) after the game is still too early, but the first popup must be there after 2
        // more.
        _player.Wait(1);
        Assert.Empty(Seen);
        foreach (string expected in (string[])["Gift", "Starter pack", "Review"])
        {
            _player.Wait(2);
            Assert.Equal([expected], Seen);
            _player.Wait(5);
            Assert.Equal([expected], Seen);
            _player.Stage.Root.Find<GenericModalPopup>()!.Close();
        }
        _player.Wait(3);
        Assert.Empty(Seen);
    }

    [Fact]
    public void A_prompt_that_is_put_off_gets_another_turn()
    {
        int turns = 0;
        PutOff(_menu);
        _player.Wait(4);
        // The callback queues itself again during its own turn. Fewer than 2 turns would mean that
        // it was forgotten, more than 5 that it runs without a pause.
        Assert.InRange(turns, 2, 5);

        void PutOff(Element menu)
        {
            turns++;
            _prompts.WhenFree(PutOff);
        }
    }

    /// <summary>The player was about to press something else when it opened.</summary>
    [Fact]
    public void A_prompt_hears_no_press_and_no_key_before_it_can_be_read()
    {
        List<string> answers = [];
        _prompts.WhenFree(menu => new GenericModalPopup(TextData.Literal("Gift"))
            .AddConfirmAction(Texts.Popup_Ok, () => answers.Add("claims"))
            .AddCancelAction(Texts.Button_Later, () => answers.Add("puts it off"))
            .Open(menu));
        // The small steps catch the popup just after it has opened, while it must still ignore
        // input.
        while (Seen.Length == 0)
            _player.Wait(0.02);
        for (int i = 0; i < 5; i++)
        {
            // The index i % 2 presses the first two buttons in turn: 0, 1, 0, 1, 0.
            Button[] buttons = [.. _player.Stage.Root.FindAll<Button>()];
            _player.Press(buttons[i % 2].CanvasArea.Centre, then: 0.02);
            _player.Press(new(20, 20), then: 0.02);
            _player.Escape();
            _player.Enter();
        }
        Assert.Empty(answers);

        // What is pressed beside it is never an answer.
        _player.Wait(1);
        _player.Press(new(20, 20), then: 1);
        Assert.Empty(answers);
        _player.Escape();
        Assert.Equal(["puts it off"], answers);
    }

    /// <summary>In a wide window the menu stays in sight, and the popup with it.</summary>
    [Fact]
    public void A_prompt_gives_way_to_a_page_that_opens_beside_the_menu()
    {
        _player.Resize(1920, 1080);
        Offer("Gift");
        _player.Wait(3);
        Assert.Equal(["Gift"], Seen);
        // The popup has to go although nobody has answered it.
        Pages.Open(new Somewhere());
        _player.Wait(1);
        Assert.Empty(Seen);
    }

    public void Dispose() => _player.Dispose();

    private void Offer(string title) => _prompts.WhenFree(menu => new GenericModalPopup(TextData.Literal(title)).AddConfirmAction(Texts.Popup_Ok).Open(menu));

    private sealed class Somewhere : Page;
}
