using Tactorix.Economy.Rewards.Windows;
using Tactorix.Meta.Equipment;
using Tactorix.Player.Army;
using Tactorix.Tools.Harness;
using Tactorix.Tools.Tours;

namespace Benchmarks.Ui;

/// <summary>Scrolls to and fro through sixty received rewards: resources, friends and equipment.</summary>
public sealed class RewardsSuite : Suite
{
    private const int Cards = 60;
    private const float Speed = 45; // units a frame: a new card comes every fourth one

    public override void Run()
    {
        Log.Handler = new QuietLog();
        using var game = new ServedGame();
        game.Start();
        string[] rewards =
        [
            "resource gold 1200", "resource gems 400", "item scroll_common 2", "rank exp 3",
            .. UserArmyModule.instance.GetCollection().Select(monster => $"monster {monster.monsterId} 400"),
            .. EquipDataHelper.GetAvailableItems(skipLock: true).Select(item => $"equip {item.UID} 2"),
        ];
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(game.Receive(rewards[..Cards]));
        game.Rest(8);

        var list = BankRewardWindow.instance.GetInChildren<RecyclingList>()!;
        var way = list.Content!.Rect.Width - list.Viewport!.Rect.Width;
        var travelled = 0f;
        Allocates("a frame of 60 rewards at rest", Frame);
        Allocates("a frame of 60 rewards that scroll", Scroll);
        Takes("a frame of 60 rewards that scroll", Scroll, goalMicroseconds: 1000);

        void Frame() => game.Step(0); // no time passes, so that neither clocks nor the server have anything to say

        void Scroll()
        {
            travelled += Speed;
            list.Content.AnchoredPosition = new(MathF.Abs(travelled % (2 * way) - way) - way, 0);
            Frame();
        }
    }
}
