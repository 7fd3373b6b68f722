using Tactorix.Config.GameConstants;
using Tactorix.Events.BattlePass.Catalogue;
using Tactorix.Events.BattlePass.Progress;
using Tactorix.Events.BattlePass.Tab;
using Tactorix.Events.BattlePass.Widgets;

namespace Tactorix.Events.BattlePass;

/// <summary>Sets up the battle pass at the start of the game. <c>Startup/GameServices.cs</c> determines when each step runs.</summary>
public static class BattlePassServices
{
    public static void CreateUserData() =>
        Locator.Register<IBattlePassUserData>(new BattlePassServerUserData(BattlePassDataHelper.GetConfigHandler()));

    /// <summary>This may already begin a season. Without readable progress there is no battle pass until it can be read again.</summary>
    public static void CreateController()
    {
        if (Locator.GetService<IBattlePassUserData>() is not BattlePassServerUserData { IsBroken: false } userData)
            return;
        var config = BattlePassDataHelper.GetConfigHandler();
        var constants = Locator.GetService<IConstants>() ?? throw new InvalidOperationException("The battle pass needs the constants");
        var rotation = new BattlePassRotationController(userData, config, constants);
        var controller = new BattlePassController(
            config, new TimeHelper(), userData, new BattlePassServerTimeProvider(), rotation, new BattlePassWindowsResolver());
        Locator.Register<IBattlePassController>(controller);
        Locator.Register<IBattlePassPresenter>(new BattlePassPresenter(controller));
    }

    public static void Reset() => Locator.GetService<IBattlePassController>()?.Reset();
}
