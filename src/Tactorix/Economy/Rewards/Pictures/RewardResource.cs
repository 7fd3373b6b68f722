namespace Tactorix.Economy.Rewards.Pictures;

/// <summary>A resource or an item as one of several heaps, with sparkles in its colour.</summary>
public sealed class RewardResource : SceneNode, IRewardPicture
{
    // From the blueprint.
    private readonly List<ParticleSystem> _effectParticals = [];
    private readonly Dictionary<string, SceneItem> _decor = [];

    public void Initialize(IReward reward, string blueprint)
    {
        if (reward.RewardType is not (RewardType.resource or RewardType.item))
            throw new ArgumentException("Reward type not resource or item");
        SetDecor(blueprint);
        OverWriteParticlesColor(reward.GetRewardParticlesColor());
    }

    /// <summary>Shows the heap of this name, and no other.</summary>
    public void SetDecor(string blueprint)
    {
        foreach (var (name, decor) in _decor)
            decor.SetActive(name == blueprint);
    }

    public void OverWriteParticlesColor(Color color)
    {
        SetActiveFx(true);
        foreach (var particles in _effectParticals)
            Tint(particles, color);
    }

    public void SetActiveFx(bool isActive)
    {
        foreach (var particles in _effectParticals)
            particles.Owner.SetActive(isActive);
    }

    /// <summary>Colours the particles that are alive and those to come. They keep their alpha.</summary>
    internal static void Tint(ParticleSystem system, Color color)
    {
        color = color.WithAlpha(system.main.StartColor.ColorMax.A);
        system.main.StartColor = color;
        var alive = new Particle[system.ParticleCount];
        var count = system.GetParticles(alive);
        for (var i = 0; i < count; i++)
            alive[i].StartColor = color;
        system.SetParticles(alive, count);
    }
}
