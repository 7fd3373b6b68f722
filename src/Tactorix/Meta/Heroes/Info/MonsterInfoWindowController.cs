/*
 * Offers the page to the rest of the game and leaves the work to one presenter, which is kept from
 * one opening to the next. ShowWindow prepares the monster, shows the window and then opens the
 * tab, in that order.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Ui.Framework.Windows;
using static Tactorix.Meta.Heroes.MonsterInfoTabButton;

namespace Tactorix.Meta.Heroes.Info;

/// <summary>Opens a friend's page.</summary>
public sealed class MonsterInfoWindowController : IMonsterInfoWindowController
{
    /// <summary>
    /// The window is looked up when Prepare finds no view, not when this controller is created.
    /// </summary>
    private readonly MonsterInfoWindowPresenter _presenter = new(() => MonsterInfoWindow.instance);

    internal MonsterInfoWindowPresenter Presenter => _presenter;

    public void ShowWindow(
        MonsterData data, MonsterInfoState state, IReadOnlyList<MonsterData>? monsterIds = null,
        Action? onCloseAction = null, Action? onCompleteShow = null, bool hideOtherWindows = false, bool showFade = false,
        Action? onHide = null, bool tempHideAllWindows = false, bool underTop = false, bool showClouds = false,
        MonsterInfoPage pageToOpen = MonsterInfoPage.Equipment, bool showMagicEquipUnlockAnimation = false)
    {
        // This must precede the showing, which needs the returned clean-up, and OpenTab, which
        // does nothing without a monster.
        var onHidden = _presenter.Prepare(data, state, monsterIds, onCloseAction);
        // The caller's onHide runs before the presenter's clean-up. It may be null, as adding
        // delegates allows that.
        WindowManager.ShowWindow(
            MonsterInfoWindow.NAME, onCompleteShow, hideOtherWindows, showFade,
            onHide + onHidden, tempHideAllWindows, underTop, showClouds);
        _presenter.OpenTab(pageToOpen, showMagicEquipUnlockAnimation);
    }

    public void CloseWindow() => _presenter.CloseWindow();

    /// <summary>
    /// Once the page has been closed the presenter holds no monster and ignores this.
    /// </summary>
    public void OpenTabIfWindowAlreadyOpen(MonsterInfoPage pageToOpen) =>
        _presenter.OpenTab(pageToOpen, showMagicEquipUnlockAnimation: false);
}
