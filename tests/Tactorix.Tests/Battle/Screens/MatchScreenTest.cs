/*
 * Sets up a match around the real interface so that derived tests can open its windows and press
 * their buttons. The shop is a real controller on top of the Side, Participants and Mode of
 * MatchTest, while turns, field, battle and effects are stubs. The constructor registers them
 * first and then clones the interface, whose windows can so find them. Offer sends new shop data
 * through Side, and refused actions are collected in Told.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.View;
using Tactorix.Match;
using Tactorix.Match.Shop;
using Tactorix.Match.Transport.Records;
using Tactorix.Tests.Match;
using Tactorix.Ui.Effects.Texts;

namespace Tactorix.Tests.Battle.Screens;

/// <summary>Base of the tests that press the buttons of a match's windows, which come from the game's own blueprints.</summary>
public abstract class MatchScreenTest : MatchTest
{
    protected MatchScreenTest()
    {
        Shop = new(Side, Participants, Mode);
        // The match stands in the preparation of round 1. Tests that need another phase pass turns
        // of their own.
        Turns = Stub.Of<ITurnController>(
            ("GetCurrentRound", Stub.Of<IRound>(("GetRoundNumber", 1))),
            ("GetCurrentPhase", Stub.Of<ITurnPhase>(("PhaseType", PhaseType.Prepare))), ("ModeDataProvider", Mode));
        var match = Stub.Of<IMatch>(
            ("GetShop", Shop), ("GetTurnController", Turns), ("GetModeDataProvider", Mode), ("GetParticipants", Participants));
        Field = Stub.Of<IFieldController>(("GetSynergyController", Stub.Of<ISynergyController>()));
        Battles = Stub.Of<IBattleController>(("IsInMatch", true), ("GetCurrentMatch", match), ("GetFieldController", Field));
        Locator.Register(Battles);
        // Effects count as loaded at once, so nothing has to wait for them.
        Locator.Register(Stub.Of<IEffectManager>(("LoadEffect", new Deferred().Resolve())));
        Locator.Register(Stub.Of<IFlyTexts>(("MakeFlyingText", args =>
        {
            // The first argument is the text to show. It is noted down and no text object is
            // returned.
            Told.Add((string)args[0]!);
            return null;
        })));
        Blueprint.Clone(Resources.Load<SceneItem>("Blueprints/Main/Interface")!, null);
        // Lets the cloned interface run for two frames before a test touches it.
        Frames(2);
    }

    public override void Dispose()
    {
        AllowLogged("OnElementLoaded"); // these friends have no figures
        AllowLogged("No portrait for");
        AllowLogged("'Flag' is"); // the tests have one, too
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Copies the base constants and adds to them. The base constructor reads this, so it must not
    /// use what the constructor above sets.
    /// </summary>
    protected override Dictionary<string, string> ConstantValues =>
        new(base.ConstantValues) { ["windows_for_show_bundles"] = "", ["fight_refresh_cooldown"] = "0.3" };

    protected override string ContentFolder => BuiltContent.Folder;

    /// <summary>
    /// Works on the same Side that Offer speaks to, so offers sent there reach this shop.
    /// </summary>
    protected ServerBattleShopController Shop { get; }

    protected ITurnController Turns { get; }

    protected IFieldController Field { get; }

    protected IBattleController Battles { get; }

    /// <summary>The refused actions with their reasons.</summary>
    protected List<string> Told { get; } = [];

    /// <summary>Five offers, numbers of monsters, -1 for none.</summary>
    protected void Offer(params int[] monsters) =>
        Side.Tell(Me, new SocketsPlayerShopData { refresh_shop_price = 2, monsters = [.. monsters] });
}
