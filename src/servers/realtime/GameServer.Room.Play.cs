using System;
using System.Collections.Generic;
using System.Linq;
using Game;
using static Game.WYUSER_GAMESERVER_PROTOCOL;

namespace Servers;

public sealed partial class GameServer
{
    // What the clients do in the match. Each speaks for its own player, the host also for the computer-controlled ones.
    public sealed partial class Room
    {
        const float MostHealth = 1_000_000;

        bool SpeaksFor(Combatant me, Combatant one) => one == me || one.IsAI && me == host;

        internal void Take(GamePeer peer, Packet packet)
        {
            var me = peer.Me!;
            var message = (WYUSER_GAMESERVER_PROTOCOL)packet.CommandID;
            switch (message)
            {
                case WY_CHAR_INFO_REQ: Introduce(me, packet); break;
                case WY_EXIT_REQ: peer.Close(); break;
                case WY_GAMELOAD_COMPLETE_REQ: Load(me, packet); break;
                case WY_BROADCAST_REQ when state is State.Loading or State.Playing: Relay(me, packet); break;
                case WY_PLAY_LATENCY_REQ:
                    server.Write();
                    server.Send((ushort)WY_PLAY_LATENCY_ACK, peer);
                    break;
            }
            if (state != State.Playing) return;
            switch (message)
            {
                case WY_PLAY_MOVE_REQ: PassOn(me, packet, WY_PLAY_MOVE_NOTICE); break;
                case WY_PLAY_SKILL_REQ: PassOn(me, packet, WY_PLAY_SKILL_NOTICE); break;
                case WY_PLAY_GET_ITEM_REQ: Help(me, packet); break;
                case WY_PLAY_DAMAGE_REQ: Hit(me, packet, WY_PLAY_DAMAGE_NOTICE); break;
                case WY_PLAY_MULTIDAMAGE_REQ: Hit(me, packet, WY_PLAY_MULTIDAMAGE_NOTICE); break;
                case WY_PLAY_HP_RECOVER_REQ: Heal(me, packet); break;
                case WY_PLAY_SPAWN_ITEM_REQ when me == host: Copy(packet.Rest, WY_PLAY_SPAWN_ITEM_NOTICE); break;
                case WY_PLAY_DESTROY_OBJECT_REQ: Destroy(me, packet); break;
                case WY_GAMEEND_REQ when me == host && reported: Enter(State.Over); break;
            }
        }

        // The first who has loaded starts the clock for the others: they get a multiple of what he has needed.
        void Load(Combatant me, Packet packet)
        {
            packet.Read(out float health);
            if (me.Loaded || state != State.Loading || !(health > 0 && health <= MostHealth)) return;
            if (!Clients.Any(one => one.Loaded))
            {
                loadSeconds = Math.Clamp((Now - since) / 1000f * LoadFactor, server.LeastLoadSeconds, server.LoadSeconds);
                Enter(State.Loading);
            }
            TellHealth(me, health);
        }

        void Copy(ReadOnlySpan<byte> body, WYUSER_GAMESERVER_PROTOCOL notice)
        {
            server.Write().Write(body);
            ToAll(notice);
        }

        void PassOn(Combatant me, Packet packet, WYUSER_GAMESERVER_PROTOCOL notice)
        {
            var body = packet.Rest;
            packet.Read(out uint netId);
            if (Of(netId) is not { } one || !SpeaksFor(me, one)) return;
            if (notice == WY_PLAY_MOVE_NOTICE) one.KeepMove(packet.Rest);
            Copy(body, notice);
        }

        // The computer's players run past first aid that they hardly need: it stays for who does.
        void Help(Combatant me, Packet packet)
        {
            const float Hurt = .5f;
            var body = packet.Rest;
            packet.Read(out uint netId);
            packet.Read(out int _);         // the box
            packet.Read(out int help);
            if (Of(netId) is not { } finder || !SpeaksFor(me, finder)) return;
            if (!finder.IsAI || finder.Health < finder.FullHealth * Hurt || !server.accounts.Heals(help)) Copy(body, WY_PLAY_GET_ITEM_NOTICE);
        }

        // The one who is named gets the kills of the blast.
        void Destroy(Combatant me, Packet packet)
        {
            var body = packet.Rest;
            packet.Read(out int _);     // the object, and its piece
            packet.Read(out int _);
            packet.Read(out uint netId);
            if (Of(netId) is { } attacker && SpeaksFor(me, attacker)) Copy(body, WY_PLAY_DESTROY_OBJECT_NOTICE);
        }

        Combatant? OwnerOf(uint actorId) => all.Find(one => one.Owns(actorId));

        // Back to everybody, the sender too: hosts act on their own relays.
        // The sender is a player or an actor of his seat; all others are the host's.
        void Relay(Combatant me, Packet packet)
        {
            var body = packet.Rest;
            packet.Read(out uint sender);
            packet.Read(out ushort relay);
            if ((Of(sender) ?? OwnerOf(sender) ?? host) is not { } owner || !SpeaksFor(me, owner)) return;
            if (!Allows(me, sender, (PTP_ID)relay, packet)) return;
            if (rounds != null && !Judge(rounds, me, Of(sender), (PTP_ID)relay, packet)) return;
            if (state == State.Playing) Overhear(me, Of(sender), (PTP_ID)relay, packet);
            Copy(body, WY_BROADCAST_NOTICE);
        }

        // The clients do these to whomever the body names. One who rose only on their screens could not be killed again.
        static bool Allows(Combatant me, uint sender, PTP_ID relay, Packet packet)
        {
            if (relay is not (PTP_ID.SET_PLAYER_START_INFO or PTP_ID.IMMEDIATE_RESURRECT_PVP)) return true;
            packet.Read(out uint named);
            return named == sender && (relay == PTP_ID.SET_PLAYER_START_INFO || sender == me.NetId && me.ReturnsAt > 0);
        }

        void Overhear(Combatant me, Combatant? sender, PTP_ID relay, Packet packet)
        {
            switch (relay)
            {
                case PTP_ID.IMMEDIATE_RESURRECT_PVP:
                    me.Revive();
                    break;
                case PTP_ID.RESURRECT_POSITION_PVP when me == host:
                    packet.Read(out uint placed);
                    Of(placed)?.AwaitsPlaceSince = 0;
                    break;
                case PTP_ID.ACTOR_ACTION when sender != null:
                    packet.Read(out byte action);
                    sender.Defuses = action == (byte)EActionState.Interaction && sender.Team == (byte)ETeam.Blue;
                    break;
                case PTP_ID.ASSIST_PVP:
                    packet.Read(out uint helper);
                    packet.Read(out short assists);
                    if (Of(helper) is { } named && SpeaksFor(me, named)) named.Assists = Math.Clamp((int)assists, 0, all.Sum(one => one.Deaths));
                    break;
            }
        }

        // In a demolition the host's client decides rounds and match. False: the server has not seen why.
        bool Judge(DemolitionRounds rounds, Combatant me, Combatant? sender, PTP_ID relay, Packet packet)
        {
            if (relay is < PTP_ID.DEMMODE_GAME_START or > PTP_ID.DEMMODE_BOMB_INTERACTION_ACK) return true;
            if (relay == PTP_ID.DEMMODE_BOMB_INTERACTION_REQ)
            {
                if (sender != null) rounds.Work(sender, Now);
                return true;
            }
            if (me != host) return false;
            packet.Read(out byte subject);      // a team, or a bomb
            packet.Read(out byte detail);
            switch (relay)
            {
                case PTP_ID.DEMMODE_BOMB_INTERACTION_ACK: return detail != 0 ? rounds.Plant(Now) : rounds.Defuse();
                case PTP_ID.DEMMODE_ROUND_END: return rounds.End(subject, (DemolitionMode.eRoundResult)detail, Now);
                case PTP_ID.DEMMODE_ROUND_INIT:
                    all.ForEach(other => other.Revive());
                    rounds.Begin(Now);
                    return true;
                case PTP_ID.DEMMODE_ROUND_START:
                    rounds.Start();
                    return true;
                case PTP_ID.DEMMODE_GAME_END:
                    if (!rounds.HasWon(subject)) return false;
                    Finish(one => one.Team == subject ? MatchOutcome.Won : MatchOutcome.Lost);
                    return true;
                default: return true;
            }
        }

        // Each hit goes on with the health that it leaves.
        void Hit(Combatant me, Packet packet, WYUSER_GAMESERVER_PROTOCOL notice)
        {
            packet.Read(out uint netId);
            if (Of(netId) is not { } attacker || !SpeaksFor(me, attacker) || rounds is { IsDecided: true }) return;
            byte count = 1;
            if (notice == WY_PLAY_MULTIDAMAGE_NOTICE) packet.Read(out count);
            var hits = ReadHits(attacker, packet, count);
            if (hits.Count == 0) return;

            var told = server.Write();
            told.Write(attacker.NetId);
            if (notice == WY_PLAY_MULTIDAMAGE_NOTICE) told.Write((byte)hits.Count);
            var killed = new Combatant?[hits.Count];
            for (int i = 0; i < hits.Count; i++)
            {
                var target = Of(hits[i].TargetNetId);
                bool isDrone = BattleSeat.IsMadeLater(hits[i].TargetId);        // it has its owner's net id
                if (target is { Alive: true } && !isDrone && hits[i].Amount > 0)
                {
                    target.Health = Math.Max(0, target.Health - hits[i].Amount);
                    if (!target.Alive) killed[i] = target;
                }
                told.Write(target?.Health ?? 0);
                hits[i].Write(told);
            }
            ToAll(notice);
            for (int i = 0; i < hits.Count; i++)
                if (killed[i] is { } victim) Die(attacker, victim, hits[i].HitBox);
        }

        // Only those that are there in full. One that names a player's actor but not him would be told with a health of 0, and no weapon
        // harms its own side.
        List<DamageRecord> ReadHits(Combatant attacker, Packet packet, int count)
        {
            var hits = new List<DamageRecord>();
            for (int i = 0; i < count && packet.Rest.Length >= DamageRecord.Length; i++)
            {
                var hit = DamageRecord.Read(packet);
                var target = Of(hit.TargetNetId);
                if (attacker.IsAI && target != null) hit.Amount *= ExposureOf(target, hit.Type);
                if (target == null ? OwnerOf((uint)hit.TargetId) == null : !AreMates(attacker, target)) hits.Add(hit);
            }
            return hits;
        }

        // A barrel's blast takes a share of the full health, and would be anybody's end if it grew.
        float ExposureOf(Combatant target, EDamageType type) => type == EDamageType.ObjectExplosion ? MathF.Min(1, ExposureOf(target)) : ExposureOf(target);

        // To the computer's players. One of them who defuses a bomb keeps still for seconds: if they hurt him no more than others, nobody could stop him.
        float ExposureOf(Combatant target) => target switch
        {
            { IsAI: false } => Leniency.Grown(target.Exposure, target.Kills, target.Deaths, Math.Max(0, rounds?.LeadOf(target.Team) ?? 0)),
            { Defuses: true } => MathF.Max(1, target.Exposure),
            _ => target.Exposure,
        };

        bool AreMates(Combatant one, Combatant other) => kind.Teams && one != other && one.Team == other.Team;

        void Die(Combatant killer, Combatant victim, EHitBox hitBox)
        {
            if (kind.Mode != eModeType.Demolition) victim.ReturnsAt = Now + (long)(server.RespawnSeconds * 1000);
            victim.AwaitsPlaceSince = 0;
            victim.Deaths++;
            if (killer != victim)
            {
                killer.Kills++;
                if (hitBox == EHitBox.Head) killer.Headshots++;
            }
            points[1 - victim.Team]++;
            var packet = server.Write();
            packet.Write(killer.NetId);
            packet.Write(victim.NetId);
            packet.Write((byte)0);
            packet.Write((byte)hitBox);
            packet.Write((byte)0);
            ToAll(WY_PLAY_DEATH_NOTICE);
            if (kind.Mode == eModeType.Demolition || state != State.Playing) return;
            if (kind.Teams ? points[1 - victim.Team] >= GLOBAL.INGAME.PVPMODE_TEAM_GOAL_SCORE
                : killer.Kills >= GLOBAL.INGAME.PVPMODE_FFA_GOAL_SCORE) End();
        }

        void Return(Combatant one)
        {
            one.Revive();
            TellReturn(one);
        }

        void TellReturn(Combatant one)
        {
            one.AwaitsPlaceSince = Now;
            var packet = server.Write();
            packet.Write(one.NetId);
            packet.Write(0u);           // where, the host or the client itself decides
            ToAll(WY_PLAY_RESPAWN_NOTICE);
        }

        void Heal(Combatant me, Packet packet)
        {
            packet.Read(out uint netId);
            packet.Read(out float health);
            if (Of(netId) is not { Alive: true } one || !SpeaksFor(me, one) || !(health > 0)) return;
            one.Health = Math.Min(health, one.FullHealth);
            server.Write().Write((byte)0);
            server.Send((ushort)WY_PLAY_HP_RECOVER_ACK, me.Line!);
        }
    }
}
