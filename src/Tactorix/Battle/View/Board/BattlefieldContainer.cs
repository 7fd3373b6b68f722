/*
 * Gives the rest of the battle view one place to find the scene's cameras and parent transforms.
 * OnCreated registers it with the locator as IBattleObjectEssentials, and it then returns itself
 * as both the camera and the container provider.
 */
using Tactorix.Battle.View.Units;

namespace Tactorix.Battle.View.Board;

/// <summary>Provides the cameras and parent items of the battle scene. Unregister it before unloading the scene.</summary>
public sealed class BattlefieldContainer : SceneNode, IBattleObjectEssentials, IBattleContainerProvider, IBattleCameraProvider
{
    // From the scene.
    private Transform decorContainer = null!;
    private Transform monstersContainer = null!;
    private Camera mainCamera = null!;
    private Camera uiCamera = null!;
    private Transform labelContainer = null!;
    private Transform effectContainer = null!;

    public Transform BattleMonstersContainer => monstersContainer;

    public Transform BattleDecorContainer => decorContainer;

    public Transform BattleLabelsContainer => labelContainer;

    public Transform BattleEffectContainer => effectContainer;

    public Camera battle3DCamera => mainCamera;

    public Camera battleUICamera => uiCamera;

    public IBattleCameraProvider GetCameraProvider() => this;

    public IBattleContainerProvider GetContainerProvider() => this;

    public void ClearMonsterContainer()
    {
        if (monstersContainer == null)
            return;
        // Runs from the last child to the first, because a child that leaves the container shifts
        // the ones after it. With three children the indices are 2, 1, 0, and no removal changes
        // an index still to come.
        for (var i = monstersContainer.ChildCount - 1; i >= 0; i--)
        {
            var left = monstersContainer[i].Owner;
            if (left.Get<BattleUnitAnimator>() is { } picture)
                picture.Dispose(); // goes back to its pool
            else
                Destroy(left);
        }
    }

    protected override void OnCreated() => Locator.Register<IBattleObjectEssentials>(this);
}
