namespace Tactorix.Meta.Tutorial;

/// <summary>
/// The triggers that the game sends to tutorials. Those of windows, phases, purchases and defeated hosts are sent twice: as they are, and
/// with "_" and a name. What a comment names is appended.
/// </summary>
public static class TutorialTriggers
{
    public const string StartGame = "start_game";
    public const string IntroStopped = "intro_stopped";
    public const string GameStarted = "game_started";
    public const string PlayButtonClicked = "play_button_clicked";

    public const string WindowShown = "window_shown";
    public const string WindowFocused = "window_focused";
    public const string WindowUnfocused = "window_unfocused";
    public const string WindowHidden = "window_hidden";
    public const string OnJourneyUnlockedWindowFocus = "window_focused_UnlockJourney";
    public const string OnRankedModeUnlockedWindowFocus = "window_focused_Ranked";

    public const string PhaseStarted = "phase_started";
    public const string PhaseFinished = "phase_finished";
    public const string PreFirstShopRefresh = "pre_first_shop_refresh";
    public const string UnitPurchase = "unit_purchase";
    public const string UnitPlacement = "unit_placement";
    public const string UnitReplace = "unit_replace";
    public const string MoveUnit = "unit_move";
    public const string TryPlaceUnitOnFullField = "try_place_unit_on_full_field";
    public const string UnitEvolved = "unit_evolved"; // "_" and its stars
    public const string ShopHidesStart = "shop_hides_start"; // in a campaign fight, when the player can only close it
    public const string SquadUpgraded = "squad_upgraded";
    public const string CantBuySlotUpgrade = "cant_buy_slot_upgrade";
    public const string BestSquadButtonPressed = "best_button_pressed";
    public const string WarlordDamaged = "warlord_damaged"; // "_" and the side
    public const string WarlordKilled = "warlord_killed"; // "_" and the side
    public const string BattleStarted = "battle_started";
    public const string TakePlaceInMatch = "take_place_in_match"; // "_" and the place
    public const string BattleCompleted = "battle_completed";
    public const string PVEFightDefeat = "pve_fight_defeat";

    public const string LeagueUp = "league_up";
    public const string RushUnlocked = "rush_unlocked";
    public const string GoToQuest = "go_to_quest"; // "_" and the quest's type
    public const string GoToFight = "go_to_fight";
    public const string DailyOrWeeklyQuestsTabShown = "daily_or_weekly_quests_tab_shown";
    public const string PromoteButtonClicked = "promote_button_clicked";
    public const string EquipBestButtonClicked = "equip_best_button_clicked";
    public const string PuzzleCompleted = "puzzle_completed";
    public const string GetGemFundReward = "get_gemfund_reward";

    public const string StartJourneyFightWindowOpened = "journey_start_fight"; // "_" and the cell
    public const string JourneyBossReached = "journey_boss_reached_"; // the cell
    public const string JourneyDialogStart = "journey_dialog_start_"; // the dialog's id
    public const string JourneyDialogEnd = "journey_dialog_end_"; // the dialog's id
    public const string JourneySectorDialogFirstTimeShown = "first_time_sector_dialog_shown_"; // the cell

    public const string Lifetime = "lifetime";
}

/// <summary>The names of the values that come with some triggers.</summary>
public static class TutorialStartConditions
{
    public const string ModeId = "mode_id";
    public const string RoundNumber = "round";
    public const string CanBuySlot = "can_buy_slot";
    public const string NotEmptyHand = "not_empty_hand";
    public const string HasMaxSlots = "has_max_slots";
    public const string PlayerHasLessSlotsThenEnemy = "player_has_less_slots_then_enemy";
    public const string HasBankPimp = "has_bank_pimp";
    public const string CanFillForge = "can_fill_forge";
}
