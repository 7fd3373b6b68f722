/*
 * Declares how other features open a monster's detail window on a chosen page, turn to another
 * page while it is open, and close it; the callbacks tell the caller when it has been shown,
 * closed or hidden.
 */
using Tactorix.Battle.Data.Monsters;
using static Tactorix.Meta.Heroes.MonsterInfoTabButton;

namespace Tactorix.Meta.Heroes;

/// <summary>Opens the window with a monster's details.</summary>
public interface IMonsterInfoWindowController
{
    /// <param name="monsterIds">The monsters to page through, if any.</param>
    void ShowWindow(
        MonsterData data, MonsterInfoState state, IReadOnlyList<MonsterData>? monsterIds = null,
        Action? onCloseAction = null, Action? onCompleteShow = null, bool hideOtherWindows = false, bool showFade = false,
        Action? onHide = null, bool tempHideAllWindows = false, bool underTop = false, bool showClouds = false,
        MonsterInfoPage pageToOpen = MonsterInfoPage.Equipment, bool showMagicEquipUnlockAnimation = false);

    void CloseWindow();

    void OpenTabIfWindowAlreadyOpen(MonsterInfoPage pageToOpen);
}
