using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Heroes;

/// <summary>The badge of a race or a class.</summary>
public sealed class RaceClassElementWdgt : SceneNode
{
    private const float Faded = 0.5f;

    private SpriteWidget icon = null!; // from the blueprint

    public void Init(Race race, bool locked, bool isFaded) => Show("race_" + race, locked, isFaded);

    public void Init(Class monsterClass, bool locked, bool isFaded) => Show("class_" + monsterClass, locked, isFaded);

    private void Show(string sprite, bool locked, bool isFaded)
    {
        icon.SpriteName = sprite.ToLowerInvariant();
        icon.Alpha = locked || isFaded ? Faded : 1;
    }
}
