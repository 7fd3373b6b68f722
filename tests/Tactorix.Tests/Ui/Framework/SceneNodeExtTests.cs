/*
 * Covers what SceneNodeExt offers its subclasses: callbacks on destruction, the switch of sprites
 * to referenced atlases, and waits in real time. Lamp is the sample node. It starts a routine as
 * soon as it is created and goes out when its wait of 0.1 seconds ends, so Lit tells whether the
 * wait is over.
 */
using Tactorix.Ui.Framework;

namespace Tactorix.Tests.Ui.Framework;

public class SceneNodeExtTests : GameTest
{
    private sealed class Lamp : SceneNodeExt
    {
        public bool Lit { get; private set; } = true;

        protected override void OnCreated() => RunRoutine(GoOut());

        private System.Collections.IEnumerator GoOut()
        {
            yield return WaitForSecondsFixed(0.1f);
            Lit = false;
        }
    }

    [Fact]
    public void Only_registered_callbacks_hear_of_the_destruction()
    {
        List<string> told = [];
        void First(SceneNodeExt node) => told.Add("first");
        var lamp = Place<Lamp>();
        lamp.RegisterOnDestroy(First);
        // This callback reads the name of the node it is given, so the node must still be usable
        // while the callbacks run.
        lamp.RegisterOnDestroy(node => told.Add(node.Name));
        lamp.UnregisterOnDestroy(First);
        SceneObject.DestroyNow(lamp.Owner);
        Assert.Equal(["Lamp"], told);
    }

    [Fact]
    public void Sprites_take_the_atlas_behind_theirs()
    {
        var lamp = Place<Lamp>();
        var hidden = new SceneItem("Hidden", lamp.Owner);
        var sprite = hidden.Add<SpriteWidget>();
        // The sprite is switched off to show that the change reaches inactive children too.
        hidden.SetActive(false);
        var page = Place<WidgetAtlas>();
        (sprite.Atlas = Place<WidgetAtlas>()).ParentReference = page;
        lamp.ChangeAltlasesToReferences();
        lamp.ChangeAltlasesToReferences(); // one that refers to nothing stays
        Assert.Same(page, sprite.Atlas);
    }

    [Fact]
    public void A_fixed_wait_counts_real_time()
    {
        Frames(1, 0.04f);
        // With a scale of 0 game time stands still, so a wait in scaled time would never end. Two
        // more frames make 0.08 seconds, short of 0.1, and the third makes 0.12.
        Time.Scale = 0;
        var lamp = Place<Lamp>(); // the running frame counts
        Frames(2, 0.04f);
        Assert.True(lamp.Lit);
        Frames(1, 0.04f);
        Assert.False(lamp.Lit);
    }
}
