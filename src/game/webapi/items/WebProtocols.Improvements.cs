/*
 * Sends the requests that strengthen, evolve, dismantle or extract from a weapon, and puts the
 * results that it keeps into Data. Both evolution calls share TakeEvolutions, dismantling uses
 * TakeParts, and extraction checks its rows itself. The weapons in the player's own inventory are
 * not touched here.
 */
using static Game.eProtocol;

namespace Game;

// Weapons made better or taken apart. The lists of results grow until somebody empties them.
public sealed partial class WebProtocols
{
    /// <summary>
    /// No reader is passed: onComplete tells whether the server agreed, not what became of the
    /// weapon.
    /// </summary>
    public Steps GetWeaponUpgradeInfo(long usn, string weapon_itemcode, long weapon_isn, string material_itemcode, long material_isn,
        int material_count,
        int use_gold, int skill, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_REINFORCE_WEAPON)
            { usn, weapon_itemcode, weapon_isn, material_itemcode, material_isn, material_count, use_gold, skill }, onComplete);

    public Steps WeaponEvolutionInfo(OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_WEAPON_EVOLUTION_INFO), onComplete, TakeEvolutions);

    public Steps WeaponEvolution(long usn, long isn, string itemcode, long use_isn1,
        long use_isn2, long use_isn3, long use_pass_isn, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_WEAPON_EVOLUTION) { usn, isn, itemcode, use_isn1, use_isn2, use_isn3, use_pass_isn },
            onComplete, TakeEvolutions, failed: "_WeaponEvolution");

    /// <summary>
    /// One reader for both evolution calls, so a mere request for information also adds to the
    /// evolution list and is noted as a success.
    /// </summary>
    Action<WebProcessor.JSResult> TakeEvolutions =>
        Noted("WeaponEvolution - success", reply => Each<WeaponEvolutionInfo>(reply, Data.SetWeaponEvolutionInfo));

    public Steps GetWeaponDissassemble(long usn, long weapon_isn, string weapon_itemcode, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_WEAPON_DISASSEMBLE) { usn, weapon_isn, weapon_itemcode },
            onComplete, TakeParts, failed: "GetWeaponDissassemble()");

    public Steps GetWeaponExtraction(long usn, long weapon_isn, string weapon_itemcode, string type, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_WEAPON_EXTRACTION) { usn, weapon_isn, weapon_itemcode, "G" }, onComplete, Rows((reply, i) =>
        {
            var part = new WeaponDisassembleInfo();
            // A row without "isn" is skipped before SetData sees it, and one that SetData refuses
            // is dropped as well.
            if (reply.ContainsKey("isn", i) && part.SetData(reply, i)) Data.SetDisassembleInfo(part);
        }));

    void TakeParts(WebProcessor.JSResult reply) => Each<WeaponDisassembleInfo>(reply, Data.SetDisassembleInfo);

    /// <summary>
    /// Keeps no rows: unlike GetWeaponDissassemble, it leaves the list of parts in Data as it was.
    /// </summary>
    public Steps GetWeaponDissassembleInfo(long usn, long isn, string itemcode, long use_isn1,
        long use_isn2, long use_isn3, long use_pass_isn, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_WEAPON_DISASSEMBLE_INFO) { usn, isn, itemcode, use_isn1, use_isn2, use_isn3, use_pass_isn },
            onComplete, Noted("GetWeaponDissassembleInfo - success"), failed: "_GetWeaponDissassembleInfo");
}
