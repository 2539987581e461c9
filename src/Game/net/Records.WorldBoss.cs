/*
 * Holds the messages of the world event as plain field carriers: the boss and its ranking, the
 * fight from start to end, treasure and cannon skins, energy and shadows, the prelude, shadow
 * shells and the epilogue. No type has a method, so nothing here checks a range, adds up a total
 * or keeps two fields in step; whoever fills or reads a message must do that. A field that the
 * JSON leaves out keeps its initial value, which is 0, false or null unless an initializer says
 * otherwise. Arrays and nested objects may therefore be null. Some answers carry whole states
 * inside them, as WbEnergyReceipt does with WbEnergy and WbEnergyShadows.
 */
namespace VantorNet.WorldBoss;

// What the world event and the server tell each other. Times are Unix seconds of the server's clock.

/// <summary>Status 1 is running, 2 won. A kind of challenge is open unless its field is 0.</summary>
public sealed class WbActivity
{
    /// <summary>
    /// The server's own time comes along so that a countdown need not rest on the player's clock:
    /// an endTime of 1000 with a serverTime of 940 leaves 60 seconds.
    /// </summary>
    public long activityId, startTime, endTime, maxHp, curHp, serverTime; public string? bossId, bossName; public int status;
    /// <summary>
    /// Nullable to keep "not sent" apart from 0: null and 1 leave the challenge open, only 0 closes
    /// it. As a plain int, a message without the field would close it.
    /// </summary>
    public int? soloEnabled, teamEnabled;
}
public sealed class WbPersonal
{
    public WbCosmeticRight[]? cosmeticRights; public int chestCount;
    /// <summary>
    /// The total is sent as a field of its own, not added up here from solo and team damage. Both
    /// next times are moments, to be compared with serverTime.
    /// </summary>
    public long activityId, soloDamage, teamDamage, totalDamage, soloLastDamage, teamLastDamage, soloNextTime, teamNextTime, serverTime;
}
public sealed class WbCosmeticRight
{
    public string? effectId, receiptId, scope, actorId, skinInstanceId, weaponInstanceId; public long ownerAccountId, activityId, expiresAt;
    /// <summary>
    /// Look at permanent before comparing expiresAt with a clock: an expiresAt that was not sent is
    /// 0, which by itself would read as long past.
    /// </summary>
    public int rank; public bool activityWon, permanent, equipped;
}
/// <summary>
/// The player's own rank and damage stand beside the list, so they can be shown even when his row
/// is not in it. Don't take totalCount for the length of rankList.
/// </summary>
public sealed class WbRank { public long activityId, myDamage; public WbRankItem[]? rankList; public int myRank, totalCount; }
public sealed class WbRankItem { public int rank, level; public long accountId, damage; public string? name, tankId; }
public sealed class WbHistory { public WbHistoryItem[]? list; public int totalCount; }
public sealed class WbHistoryItem { public long activityId, startTime, endTime; public string? bossName; public int result, punishId; }
public sealed class WbDetail { public long activityId; public int type; public WbRankItem[]? rankList; public WbPunishment? punish; }
public sealed class WbPunishment
{
    public bool active; public int punishId, punishType; public string? name; public double value; public long endTime;
}
public sealed class WbCooldown { public bool soloReady, teamReady; public long soloNextTime, teamNextTime, serverTime; }
public sealed class WbRules { public long activityId; public string? ruleText; public WbRewardPreview[]? rewardPreview; }
public sealed class WbRewardPreview { public string? rank; public string[]? rewards; }
/// <summary>The boss stands in the world when it is visible (1) and there is one marker.</summary>
public sealed class WbMarkers
{
    /// <summary>
    /// A number here, not a bool, so it has to be compared with 1. Markers may be null, which must
    /// count as no marker.
    /// </summary>
    public int mapId, visible; public string? mapName, town, schedule; public WbChampion? champion; public bool testAllDay; public WbMarker[]? markers;
}
public sealed class WbMarker { public string? bossId; public int x, y, size; }
public sealed class WbChampion { public long activityId, accountId, damage, settledAt; public string? name; }

// ---- the fight ----
public sealed class WbStart
{
    /// <summary>
    /// This session id is a string, while WbEnergy and WbEnergyPush number their sessions with a
    /// long; the two kinds can't be compared directly.
    /// </summary>
    public string? sessionId, enterParam, testProfileLabel; public int battleSeed, rulesVersion; public WbBoss? bossData;
    /// <summary>
    /// Each row of these lists names its owner in ownerAccountId, so match rights to a fighter by
    /// that and not by their position.
    /// </summary>
    public WbCosmeticRight[]? cosmeticRights; public WbTitleRight[]? titleRights; public WbVehicleSkin[]? vehicleSkinRights;
    public WbPoyingState[]? ammoWallets;
}
public sealed class WbBoss
{
    /// <summary>
    /// Health is a long because an int ends at 2,147,483,647; keep sums and differences of health
    /// and damage in long too.
    /// </summary>
    public string? bossId, name, modelId; public long maxHp, curHp; public int atk, def, maxRounds; public float scaleMultiplier;
    public bool isWorldBoss, isFixedAttribute;
}
public sealed class WbDamage
{
    public long curHp, killerAccountId, acceptedDamage, sessionDamage; public int ackedSeq; public bool isKilled, duplicated;
}
public sealed class WbEnd
{
    public long soloDamage, teamDamage, sessionDamage, endedAt; public int chestGranted, rounds; public bool isBossKilled, replay, settled;
}
/// <summary>What one account has done to the boss.</summary>
public sealed class WbAccountDamage { public long accountId, damage; }
/// <summary>Only a present true lets the fight go on.</summary>
public sealed class WbReconnect
{
    public string? sessionId, battleState; public long bossCurHp, confirmedDamage, reporterAccountId; public WbAccountDamage[]? damageByAccount;
    /// <summary>
    /// A missing canResume is null and counts as no, the reverse of WbActivity.soloEnabled, where
    /// null means open. Test it with "== true".
    /// </summary>
    public int ackedSeq, chestGranted, rounds, remainSec; public bool? canResume; public bool settled;
}
public sealed class WbChest { public WbReward[]? rewardList; public int chestLeft; }
public sealed class WbReward { public string? itemId; public long count; }

// ---- what the server says unasked ----
public sealed class WbStatePush { public long activityId, curHp, maxHp; public int status, onlineCount; }
public sealed class WbNotice { public int noticeType; public string? text; public long activityId; }
/// <summary>
/// These fields bear the names and types they have in WbEnergy, but bag, balances and rewards are
/// absent: a push can update a known WbEnergy, not replace it.
/// </summary>
public sealed class WbEnergyPush { public long sessionId, energy, fullEnergy; public int percent, bossSummoned, reason; public string? bossId; }

// ---- the treasure, and the skins of cannons ----
public sealed class WbTreasureStatus
{
    public int open, claimed, canDig, reasonCode, mapId, gridX, gridY, costMapNum, costShovelNum, haveMapNum, haveShovelNum, rewardNum;
    public float cellCenterX, cellCenterY; public string? reasonText, mapItemId, shovelItemId, rewardItemId; public long serverTime;
}
public sealed class WbTreasureReceipt
{
    /// <summary>
    /// Success and find are separate fields: ok alone does not say that anything was found, nor
    /// that the reward has been sent.
    /// </summary>
    public bool ok, replay, found, rewardSent; public long recordId, mailId, serverTime; public string? reqId, rewardItemId, instanceId, message;
    public int rewardNum; public WbConsume[]? consume;
}
public sealed class WbConsume { public string? itemId; public int num; }
public sealed class WbSkinInventory
{
    public int open; public string? cannonItemId; public WbSkin[]? skins; public string[]? cannons; public WbSkinBinding[]? bindings;
    public long serverTime;
}
public sealed class WbSkin { public string? skinInstanceId, itemId, weaponInstanceId; public int state, source; }
/// <summary>
/// Ties one weapon to one skin by their instance ids; skinInstanceId and weaponInstanceId are also
/// fields of WbSkin, through which the two lists of WbSkinInventory can be joined.
/// </summary>
public sealed class WbSkinBinding { public string? weaponInstanceId, itemId, skinInstanceId, skinItemId; }
public sealed class WbSkinReceipt
{
    public bool ok, replay; public WbSkinBinding? binding; public string? replacedSkinInstanceId, message; public string[]? unequipped;
}

// ---- energy and shadows ----
/// <summary>A gold balance below 0 is unknown.</summary>
public sealed class WbEnergy
{
    public int effectChoicesAvailable, rewardBagVersion; public DzBagItem[]? rewardBag;
    public int energyBattleVersion, open, stage, percent, bossSummoned, canInvestigate; public bool preludeUnlocked, phaseTwoIntroduced, ammoUnlocked;
    /// <summary>
    /// Two units meet here: the start is in seconds, the length in days. Multiply by 86,400 before
    /// adding, so 3 days are 259,200 seconds.
    /// </summary>
    public long phaseTwoStartsAt; public int phaseTwoDurationDays, weaponResidueCost, ammoResidueCost, storyFlowVersion; public long inventoryRevision;
    public DzBagItem[]? bagItems; public ItemInstance[]? grantedInstances;
    public long sessionId, energy, fullEnergy, summonedAt, sessionEndAt, myContribution, serverTime;
    public string? bossId, testProfileLabel, profileId, campaignResult; public string[]? missingParams; public bool campaignEnded, suppliesGranted;
    /// <summary>
    /// Starts at -1 so that a message without a balance reads as unknown; 0 would look like an
    /// empty purse.
    /// </summary>
    public long materialRevision; public int activeShadowCount, maxActiveShadows; public long nextShadowReadyAt, material, goldBalance = -1;
    /// <summary>
    /// Nothing here holds these arrays to one length, and each may be null; check each before using
    /// a common index.
    /// </summary>
    public int personalMask; public long[]? personalThresholds, personalGold; public string[]? personalRewardNames;
    public WbAttackEffect? attackEffect; public WbMerchant? merchant;
    public bool finalHitTitleOwned, fishingTitleOwned, disasterTitleOwned, commemorativeCardOwned;
    public string? fishingTitleActorId, finalHitTitleActorId, disasterTitleActorId;
}
public sealed class WbMerchant { public string? mapId, stockScope; public int x, y, sonicLeft, qiangtiyaoLeft, refreshHour; }
public sealed class WbEnergyShadows
{
    public int open; public long sessionId, serverTime; public WbEnergyShadow[]? shadows; public WbEnergyHidden[]? hidden;
}
/// <summary>The generation rises each time it comes back.</summary>
public sealed class WbEnergyShadow
{
    /// <summary>Its type: what it wants.</summary>
    public const int Talks = 1, Fights = 2;
    /// <summary>
    /// Starts at -1, so a generation that was not sent differs from a sent 0. Since the key stays
    /// while the generation rises, only both together tell one appearance from the next.
    /// </summary>
    public string? shadowKey, typeName, mapId; public int generation = -1, type, x, y, state, respawnIn;
}
public sealed class WbEnergyHidden { public string? shadowKey, mapId; public int index, x, y; }
public sealed class WbEnergyReceipt
{
    public bool ok, replay; public long gain, energy, fullEnergy, serverTime, expGranted; public int percent, bossSummoned;
    /// <summary>
    /// Null when the answer brings no new state; what the reader already holds must then not be
    /// overwritten.
    /// </summary>
    public string? bossId, message; public WbEnergy? energyState; public WbEnergyShadows? shadowState;
}
public sealed class WbEnergyBattleReceipt { public bool ok, replay, win; public string? token, resultToken; public long expireAt; }
public sealed class WbInvestigationReceipt
{
    public bool ok, replay; public string? ticket, message; public int shadowRound, shadowType; public long expireAt, serverTime;
}
public sealed class WbTestReceipt
{
    public bool ok; public string? ticket, message; public long expiresAt; public bool campaignEnded, suppliesGranted; public long materialRevision;
    /// <summary>
    /// The balance starts at -1 as in WbEnergy, for the same reason. The nested energyState has a
    /// balance of its own, which may be unknown while this one is known.
    /// </summary>
    public int activeShadowCount, maxActiveShadows; public long nextShadowReadyAt, material, goldBalance = -1; public int personalMask;
    public WbEnergy? energyState; public WbEnergyShadows? shadowState;
}
/// <summary>A thing of the story, which the server counts. It lies in the "bag" or the "warehouse".</summary>
public sealed class DzBagItem { public string? id, location; public int num; }

// ---- the prelude ----
public sealed class DzActivity
{
    public bool enabled, inWindow; public int stage, weaponAttrCount, humanWeaponNeed, tankWeaponNeed, rewardItemNum;
    public string? stageName, notice, rewardItemId; public long startAt, endAt;
}
public sealed class DzProgress
{
    public bool hospitalClue; public int storyFlowVersion; public long inventoryRevision; public DzBagItem[]? bagItems;
    public ItemInstance[]? grantedInstances;
    public int step, weaponHave, weaponNeed, shardCount, humanHave, humanNeed, tankHave, tankNeed, rewardItemNum;
    public string? stepName, objective, needSubmitItemId, humanAttrs, tankAttrs, rewardItemId; public bool hasPowerless, hasAnger, canClaim, claimed;
}
/// <summary>
/// respawnInSec is a span, not a moment like the Unix times elsewhere: it counts from the answer,
/// so a reader who keeps it must add it to a clock on arrival.
/// </summary>
public sealed class DzShadow { public int index, shard, state, respawnInSec; public string? mapId; public float x, y; }
public sealed class DzShadows { public int stage; public DzShadow[]? shadows; }
public sealed class DzEngage { public bool ok; public string? token, message; }
public sealed class DzResult
{
    public bool treasureClaimed; public int storyFlowVersion; public long inventoryRevision; public DzBagItem[]? bagItems;
    public ItemInstance[]? grantedInstances; public long goldGranted, expGranted; public bool replay, ok;
    public string? dropItemId, dropToken, resultToken, message; public int step;
}
public sealed class DzStep
{
    /// <summary>
    /// Revision, bag and granted instances come in the same shape in WbEnergy, DzProgress and
    /// DzResult; a change to one of them concerns the code that reads all four.
    /// </summary>
    public int storyFlowVersion; public long inventoryRevision; public DzBagItem[]? bagItems; public ItemInstance[]? grantedInstances; public bool ok;
    public int step, consumedNum, humanHave, humanNeed, tankHave, tankNeed; public string? stepName, message, consumedItemId;
}
public sealed class DzCollection
{
    public int need, have, step, humanHave, humanNeed, tankHave, tankNeed, source;
    public string[]? attrs, humanAttrs, humanMissing, tankAttrs, tankMissing; public bool complete;
}
public sealed class DzReward { public bool ok; public string? rewardItemId, message; public int rewardItemNum; }
public sealed class DzRed { public bool red; public int step; }

// ---- shadow shells ----
public sealed class WbPoyingRequest { public string action = "", itemId = "", battleId = "", reqId = ""; public int count = 1; public long ownerAccountId; }
public sealed class WbPoyingState
{
    public bool ok, replay; public string? paidItemId, residueItemId, message;
    public long ownerAccountId, revision, expiresAt, serverTime, refundUntil; public int paid, residue, refundable, refundDiamondPerAmmo, refundDays, consumed, refundDiamond;
}

// ---- what stays ----
public sealed class WbAttackEffect { public string? id, weaponInstanceId; public int element; }
public sealed class WbTitleRight { public long ownerAccountId; public string? actorId, titleId; }
/// <summary>The members of a battle room with the skins of their tanks.</summary>
public sealed class WbVehicleBattleRights { public int version, zoneId; public long recipient, roomId; public WbVehicleSkin[]? skins; }
public sealed class WbEpilogue
{
    public bool ok, animationSeen, eligible, letterClaimed, letterRead, agentTalked, giftConfigured, giftClaimed, localPreview; public long giftMailId;
    public WbEpilogueResult? normal, extra;
}
/// <summary>
/// Two steps to a valid result: normal or extra may be null, and a present one still has available
/// false unless sent. A rank of 0 is also what an unsent rank looks like.
/// </summary>
public sealed class WbEpilogueResult { public bool available; public long activityId, damage; public int rank; }
