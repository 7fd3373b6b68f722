using System.Text.Json.Serialization;

namespace Tactorix.Player.SaveBits;

/// <summary>The player's ids with outside services, and the consent to the terms of use.</summary>
public sealed class EnvironmentBit : UserDataSaveBit
{
    public override string name => "EnvironmentBit";

    /// <summary>In the order in which they came.</summary>
    public List<EnviromentData> accounts { get; set; } = [];

    /// <summary>The version of the terms that the player accepts; 0 for none.</summary>
    public int licenseAgreementVers { get; set; }

    /// <summary>Whether the analytics service has the ids as they are.</summary>
    public bool isSendToStatistic { get; set; }
}

/// <summary>One id with an outside service.</summary>
public sealed class EnviromentData
{
    public envAccounts envName { get; set; }
    public AppTrackingStatus? authorizationStatus { get; set; }
    public string id { get; set; } = "";

    /// <summary>What the attribution service knows of the install.</summary>
    public string extrData { get; set; } = "";
    public DateTime setDate { get; set; }

    /// <summary>The device's system, for ids of Apple.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? os { get; set; }
}

public enum envAccounts
{
    Appsflyer = 0,
    AndroidGaid = 1,
    AppleIdfa = 2,
    Unknown = 3,
}

/// <summary>The player's answer to the ad-tracking prompt.</summary>
public enum AppTrackingStatus
{
    NOT_DETERMINED = 0,
    RESTRICTED = 1,
    DENIED = 2,
    AUTHORIZED = 3,
}
