using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Local;

public sealed class LocalServerAi : ILocalServerAiDecider
{
    public bool RefreshShopIsLocked { get; set; }

    public AiDecision MakeDecision(SocketsPlayerShopData? shopController, SocketsPlayerData player, int round) => default;
}
