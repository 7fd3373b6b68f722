/*
 * Opens three chests one after another with ChestElement and checks when each one reports that it
 * is open. The local method Open starts a chest and keeps it in a field, so the later steps can
 * inspect it and send it away. Each chest goes back to its pool before the next begins, so
 * leftovers of the last one would show.
 */
using System.Numerics;
using Tactorix.Economy.Rewards;
using Tactorix.Ui.Effects.Chests;

namespace Tactorix.Tools.Gallery.Effects;

/// <summary>A chest as a reward's screen opens it, and one that has only a picture.</summary>
public sealed class ChestOpening : EffectsScene
{
    private ChestElement _element = null!;
    /// <summary>
    /// Raised by each chest's callback, so it must be 1, 2 and 3 after the three chests.
    /// </summary>
    private int _opened;

    protected override void Arrange()
    {
        var place = new SceneItem("Place", Stage.Panel.Owner).Transform;
        place.LocalPosition = new(0, -220, 0);
        place.LocalScale = new(1.4f);
        Step("a chest", () => Open("chest_legend", "chest_legend", 3), 3);
        Check("has told", () => _opened == 1);
        Step("it goes", () => _element.Disappear(autoDispose: true), 0.4f);
        Check("back to its pool", () => !_element.Owner.ActiveInHierarchy);
        Step("one without a figure", () => Open("chest_epic", "", 1), 0.8f);
        // After 0.8 seconds the chest still shakes: it shows its closed picture and has not called
        // back, so the count stays at 1.
        Check("is seen while it shakes", () =>
            _opened == 1 && _element.GetInChildren<SpriteWidget>()!.SpriteName == "chest_epic" && _element.ChestPanel.FinalAlpha == 1);
        Step("opens", () => { }, 1.2f);
        Check("and tells", () =>
            _opened == 2 && _element.GetInChildren<SpriteWidget>()!.SpriteName == "chest_epic_open" && _element.ChestPanel.Effect == null);
        Step("it goes, too", () => _element.Disappear(autoDispose: true), 0.4f);
        Step("the next living one", () => Open("chest_divine", "chest_divine", 1), 3);
        // The last chest faded as it went. One taken from the pool must start again at full alpha.
        Check("is not faded like the last", () => _opened == 3 && _element.GetInChildren<AnimatedChest>()!.Skeleton!.Alpha == 1);

        void Open(string sprite, string figure, int count)
        {
            // The stub is given an answer for VisualInfo only.
            var chest = Stub.Of<IRewardContainer>(("VisualInfo", new ChestVisualInfo(sprite, figure)));
            _element = ChestElement.AnimateChest(chest, place, Vector3.Zero, () => _opened++);
            _element.SetCountInfo(count);
        }
    }
}
