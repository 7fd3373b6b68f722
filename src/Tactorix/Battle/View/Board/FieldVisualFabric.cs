/*
 * Builds the board of a match in two steps. LoadBattlefield loads the arena's atlas and then its
 * template; once its promise has resolved, GetLoadedArena clones the template and fits it with
 * warlords, hand and lights. The template is used up by this, so each board needs a load of its
 * own. The name of the loaded bundle is shared by all instances, and the bundle stays loaded until
 * another arena is requested or ClearLoadedArena is called.
 */
using Tactorix.Assets.Loaders;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View.Hand;
using Tactorix.Player.Arenas;
using Tactorix.Ui.Effects.Particles;

namespace Tactorix.Battle.View.Board;

/// <summary>Loads and creates arenas: adds warlords, hand and cell highlights to the arena's template.</summary>
public sealed class FieldVisualFabric
{
    private const string _pathToBlueprints = "Blueprints/BattleBlueprints/Arenas/";

    private static string _neededBundleName = ""; // static, because the next match's factory must know what this one has loaded

    /// <summary>
    /// Each of these three blueprints may be missing; the board is then built without that part.
    /// </summary>
    private readonly SceneItem? _warlordPodiumBlueprint = Resources.Load<SceneItem>(_pathToBlueprints + "WarlordsPodium");
    private readonly SceneItem? _glowCompBlueprint = Resources.Load<SceneItem>(_pathToBlueprints + "GlowComp");
    private readonly SceneItem? _handVisualController = Resources.Load<SceneItem>(_pathToBlueprints + "HandVisualController");
    private SceneItem? _arenaTmp;
    private string _settingName = "";

    /// <summary>Resolves when the arena is loaded. An unknown arena is replaced by the default one.</summary>
    public IPromise LoadBattlefield(string settingName, bool async)
    {
        var arena = ArenaDataHelper.GetDecorDataById(settingName) ?? ArenaDataHelper.GetDefaultArena();
        _settingName = arena.Id;
        // An arena from the same bundle as the last one keeps it loaded.
        if (_neededBundleName != arena.BundleName)
            UnloadLastLoadedBundle();
        // Noted before the load begins, so a bundle whose load fails is also released by the next
        // unload.
        _neededBundleName = arena.BundleName;
        var loaded = new Deferred();
        // The arena is requested when the atlas loader answers. That answer is ignored, so the
        // arena's load alone decides whether the promise resolves or rejects.
        BattleDecorLoader.Instance.LoadAtlas(arena.BundleName, _ =>
            BattleArenaLoader.Instance.LoadArena(arena.BundleName, async)
                .Done(template =>
                {
                    _arenaTmp = template;
                    loaded.Resolve();
                })
                .Fail(() => loaded.Reject()), async);
        return loaded;
    }

    /// <summary>Creates the loaded arena in the scene.</summary>
    public BattlefieldVisual GetLoadedArena(IBattleContainerProvider containerProvider)
    {
        var template = _arenaTmp.Live() ?? throw new InvalidOperationException("No arena has been loaded");
        var board = Blueprint.Clone(template, containerProvider.BattleDecorContainer).Get<BattlefieldVisual>()
            ?? throw new InvalidDataException($"The arena {_settingName} has no board");
        board.Transform.LocalPosition = default;
        PlaceWarlord(board.warlordPlayer, ArmySide.Left, board.warlordPodiumName);
        PlaceWarlord(board.warlordEnemy, ArmySide.Right, board.warlordPodiumName);
        if (_handVisualController != null)
            FrameCells(Blueprint.Clone(_handVisualController, board.handVisual).Get<HandVisualController>()!, board.handSpriteName);
        // An arena without a GridTX child gets the lights on its root.
        if (_glowCompBlueprint != null)
            PlaceLights(_glowCompBlueprint, board.Transform.Child("GridTX") ?? board.Transform);
        board.SetSetting(_settingName);
        // A second call throws until LoadBattlefield has run again. The bundle stays loaded, as
        // the new board comes from it.
        _arenaTmp = null;
        return board;
    }

    public void ClearLoadedArena()
    {
        _arenaTmp = null;
        UnloadLastLoadedBundle();
    }

    private static void UnloadLastLoadedBundle()
    {
        // The name is reset after each unload, so a second call in a row does nothing.
        if (_neededBundleName.Length == 0)
            return;
        BattleArenaLoader.Instance.UnloadArena(_neededBundleName);
        BattleDecorLoader.Instance.UnloadAtlas(_neededBundleName);
        _neededBundleName = "";
    }

    /// <summary>Arenas with a painted bench have no frame.</summary>
    private static void FrameCells(HandVisualController hand, string sprite)
    {
        foreach (var cell in hand.CellElements)
        {
            // Cells that lack the path Sprites/frame, or a sprite widget at its end, are passed
            // over.
            if (sprite.Length == 0
                || cell.Transform.Child("Sprites").Live()?.Child("frame").Live()?.Get<SpriteWidget>().Live() is not { } frame)
                continue;
            frame.SpriteName = sprite;
            frame.Owner.SetActive(true);
        }
    }

    private static void PlaceLights(SceneItem template, Transform grid)
    {
        if (Blueprint.Clone(template, grid).Get<GlowCompScreenRatioScaler>().Live() is { } scaler)
            scaler.GlowCompCollider = grid.Child("Collider");
    }

    private void PlaceWarlord(Transform anchor, ArmySide side, string podium)
    {
        if (_warlordPodiumBlueprint == null)
            return;
        // The board's RestoreWarlords later finds the figure under the same anchor, so it has to
        // stay a descendant of it.
        var warlord = Blueprint.Clone(_warlordPodiumBlueprint, anchor).GetInChildren<BattlefieldWarlord>(inactive: true)!;
        warlord.side = side;
        // Both sides use one blueprint; half a turn about the vertical axis makes the right
        // warlord look the opposite way.
        if (side == ArmySide.Right)
            warlord.Transform.LocalEuler = new(0, 180, 0);
        // Without a podium name the blueprint's own podium is left as it is.
        if (podium.Length == 0 || warlord.WarlordPodiumSprite == null)
            return;
        warlord.WarlordPodiumSprite.SpriteName = podium;
        warlord.WarlordPodiumSprite.Owner.SetActive(true);
    }
}
