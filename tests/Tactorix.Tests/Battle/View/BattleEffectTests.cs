/*
 * Checks the helpers behind battle effects, projectiles and health bars. The effect tests go
 * through a real EffectManager, whose pooled effects pass from one user to the next. The others
 * feed single values to a parser or calculator and compare the result, so they need no scene.
 */
using Tactorix.Battle.View;
using Tactorix.Battle.View.Effects;
using Tactorix.Battle.View.Effects.Projectiles;
using Tactorix.Battle.View.Units.Overlays;
using Kind = Tactorix.Battle.View.Effects.Projectiles.ProjectileAnimation.ProjectileType;

namespace Tactorix.Tests.Battle.View;

public sealed class BattleEffectTests : GameTest
{
    protected override string ContentFolder => BuiltContent.Folder;

    [Fact]
    public void An_effect_that_has_ended_is_not_taken_from_its_next_user()
    {
        Place<Initializer>();
        Locator.Register<IEffectManager>(new EffectManager());
        var effects = Locator.Require<IEffectManager>();
        // A pool of one makes the second Take return the very effect that the first user still has
        // a handler for.
        effects.LoadEffect("fx_buff", 1);
        var parent = new SceneItem("Unit").Transform;

        var first = Take();
        var aura = new EffectHandler(first);
        Frames(240); // it ends by itself
        var second = Take();
        // The old handler must notice that its effect has ended. If it disposed of the effect now,
        // the second user's effect would lose its parent.
        aura.DisposeActiveEffect();

        Assert.Same(first, second);
        Assert.Same(parent, second.Transform.Parent);

        SceneItem Take()
        {
            var effect = effects.GetEffect("fx_buff", useDummy: false)!;
            effect.Transform.SetParent(parent, keepWorld: false);
            return effect;
        }
    }

    [Fact]
    public void A_missing_effect_is_told_once_and_replaced()
    {
        Place<Initializer>();
        var effects = new EffectManager();
        var loaded = effects.LoadEffect("fx_nowhere", 1);
        effects.LoadEffect("fx_nowhere", 1);
        // Loading a missing effect still resolves, so whoever waits for several effects is not
        // held up by one.
        Assert.True(BaseDeferred.IsResolved(loaded));
        Assert.Null(effects.GetEffect("fx_nowhere", useDummy: false));
        Assert.Equal("fx_dummy", effects.GetEffect("fx_nowhere", useDummy: true)!.Name);
        ExpectLogged("fx_nowhere");
    }

    /// <summary>
    /// The kind in square brackets and the arc in round ones may stand before or after the name.
    /// Without a kind the default passed to Parse holds, and without an arc it is 0.
    /// </summary>
    [Theory]
    [InlineData("arrow", "arrow", Kind.Sprite, 0f)]
    [InlineData("fx_bolt[fx]", "fx_bolt", Kind.Effect, 0f)]
    [InlineData("fx_flask[fx](0.25)", "fx_flask", Kind.Effect, 0.25f)]
    [InlineData("(1.5)stone[sprite]", "stone", Kind.Sprite, 1.5f)]
    public void Projectiles_are_described_in_one_text(string signature, string name, Kind type, float arc) =>
        Assert.Equal(new ProjectileSignature(name, type, arc), ProjectileSignature.Parse(signature, Kind.Sprite));

    /// <summary>
    /// An unclosed bracket stays part of the name, while an arc that is no number is cut off and
    /// counts as 0. Both keep the default kind.
    /// </summary>
    [Theory]
    [InlineData("fx_bolt[fx", "fx_bolt[fx")]
    [InlineData("stone(far)", "stone")]
    public void A_broken_description_is_told_and_flies_all_the_same(string signature, string name)
    {
        Assert.Equal(new ProjectileSignature(name, Kind.Effect, 0), ProjectileSignature.Parse(signature, Kind.Effect));
        ExpectLogged(signature);
    }

    /// <summary>
    /// The nearest of 1000, 2000 and 4000 picks the block at the same index. So 3500 is 500 away
    /// from 4000 and gives 500, and 9000, beyond the last, gives 500 too.
    /// </summary>
    [Theory]
    [InlineData(500, 100)]
    [InlineData(1500, 100)] // as near to both: the lower one
    [InlineData(1501, 200)]
    [InlineData(3500, 500)]
    [InlineData(9000, 500)]
    public void Bars_are_cut_into_blocks_by_the_player_s_own_friends(float median, int block) =>
        Assert.Equal(block, new UnitHealthBarCalculator([1000, 2000, 4000], [100, 200, 500]).CalculateBlockValue(median));
}
