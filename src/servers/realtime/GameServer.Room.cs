/*
 * Runs one match as a state machine, from Gathering over Loading and Playing to Over. Add and Fill
 * must seat the players and then the computer's soldiers; after that clients take their seats
 * through Enter and Introduce, and the server's regular Tick moves the state on. One client is
 * host and steers the computer's soldiers, so Leave and WatchLines pass that role on when he goes
 * or hangs. A message is built in the packet that server.Write begins, and Send and ToAll send the
 * one begun last, so each must go out before the next is begun.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Game;
using static Game.WYUSER_GAMESERVER_PROTOCOL;

namespace Servers;

public sealed partial class GameServer
{
    /// One match, from the first client's coming to the last one's going.
    public sealed partial class Room(GameServer server, uint id, uint password, MatchKind kind, int seconds)
    {
        enum State { Gathering, Loading, Playing, Over }

        const int SecondsAtResult = 600, SecondsBetweenTimes = 5, SecondsBetweenChecks = 2, WinningPlaces = 3, LoadFactor = 3;
        const int TeamSeats = MatchKind.Seats / 2;
        const byte Draw = 99;                   // in place of the winner

        /// <summary>
        /// Fill picks from these by the number of seats already taken: with two players in the room
        /// the first computer gets index 2, so -1.
        /// </summary>
        static readonly int[] levelsApart = [0, 1, -1, 3, -2, 2, 5, -3, 1, -4];

        readonly List<Combatant> all = [];
        readonly List<uint> gone = [];          // who left before the clients could be told
        readonly int[] points = new int[2];     // of the teams
        State state;
        long since = server.Now, nextTime, nextCheck;
        float loadSeconds;                      // how long the others may still load; unlimited until the first one has
        Combatant? host;
        DemolitionRounds? rounds;
        bool reported;                          // the accounts know how it ended

        long Now => server.Now;

        public uint Id => id;
        public uint Password => password;
        public uint NetIdOf(long usn) => Of(usn)!.NetId;

        /// <summary>
        /// Skips the computer's soldiers, so a seat that the computer has taken over is no longer
        /// found by its account, only by its net id.
        /// </summary>
        Combatant? Of(long usn) => all.Find(one => !one.IsAI && one.Card.Usn == usn);
        Combatant? Of(uint netId) => all.Find(one => one.NetId == netId);
        IEnumerable<Combatant> Clients => all.Where(one => one.Line != null);

        internal GamePeer? LineOf(long usn) => Of(usn)?.Line;
        /// <summary>
        /// While the room gathers, a reserved seat is enough; afterwards only an open connection
        /// counts, so who has left is free for another match.
        /// </summary>
        internal bool Awaits(long usn) => Of(usn) is { } one && (one.Line != null || state == State.Gathering);

        // Seats 1 to 5 start on one side of a map, 6 to 10 on the other. Nobody begins each match at the same place.
        internal Combatant Add(PlayerCard card, uint netId, byte team)
        {
            // The room's id shifts the first seat tried. In room 7 the second team has size 5,
            // first 6 and shift 6 % 5 = 1, so its players get 7, 8, 9, 10 and then 6. The search
            // ends only at a free seat, so no side may be given more players than it has seats.
            int size = kind.Teams ? TeamSeats : MatchKind.Seats, first = kind.Teams && team == 1 ? TeamSeats + 1 : 1, shift = (int)((id - 1) % size);
            while (all.Exists(one => one.Seat == first + shift)) shift = (shift + 1) % size;
            byte seat = (byte)(first + shift);
            var added = new Combatant(card, netId, kind.Teams ? team : (byte)0, seat);
            // An account number of 0 marks a soldier of the computer. His exposure comes from the
            // average steps of both sides, so the players must be in the list before him, as Open
            // sees to.
            if (card.Usn != 0) added.Exposure = Leniency.Exposure(kind, added.Step = Leniency.StepAfter(server.accounts.ResultsOf(card.Usn)));
            else added.Exposure = Leniency.AmongComputers(kind, StepOf(team), StepOf((byte)(1 - team)));
            all.Add(added);
            return added;
        }

        /// <summary>
        /// Gives 0 for a side without players.
        /// </summary>
        double StepOf(byte team) => all.Where(one => one.Card.Usn != 0 && one.Team == team).Select(one => one.Step).DefaultIfEmpty().Average();

        double Average(Func<PlayerCard, int> value) => all.Select(one => value(one.Card)).DefaultIfEmpty().Average();

        /// <summary>
        /// The average Elo of the opponents, or his own when there are none left, so that an empty
        /// side counts as an equal one.
        /// </summary>
        int PointsAgainst(Combatant me) => (int)all.Where(one => kind.Teams ? one.Team != me.Team : one != me)
            .Select(one => one.Card.Elo).DefaultIfEmpty(me.Card.Elo).Average();

        // Those that the computer plays are as good as the players, whatever their rank: some are above, as many below. Each is another soldier.
        internal void Fill(Func<uint> nextNetId)
        {
            // Starts with the players' own soldiers and grows with each computer, so that
            // OtherSoldier avoids them all.
            var soldiers = all.ConvertAll(one => server.accounts.SoldierOf(one.Card.Usn));
            // Taken once before the loop: the computers added there would otherwise count in the
            // averages for the next ones.
            var (level, exp, elo) = ((int)Average(card => card.Level), (int)Average(card => card.Exp), (int)Average(card => card.Elo));
            while (all.Count < MatchKind.Seats)
            {
                // Fills the first team up to its five seats, then the second. Without teams Add
                // puts everybody into team 0 whatever is passed here.
                byte team = (byte)(all.Count(one => one.Team == 0) < TeamSeats ? 0 : 1);
                int his = server.accounts.ExperienceNear(exp, levelsApart[all.Count % levelsApart.Length]);
                soldiers.Add(Loadout.OtherSoldier(soldiers, his, id + all.Count, server.accounts));
                Add(new(0, CallSigns.Of(server.firstCompany + id, all.Count), level, his, elo, 0, "", "", false), nextNetId(), team)
                    .BecomeAI(kind.Mode, Math.Min(his, exp), soldiers[^1], server.accounts);
            }
        }

        internal bool Enter(GamePeer peer, uint netId, long usn)
        {
            // A seat can be taken once, while the room gathers, and only by the account for which
            // it was reserved. Leave removes its player from the list, so nobody comes back to a
            // seat he has given up.
            if (state != State.Gathering || Of(netId) is not { IsAI: false, Line: null } me || me.Card.Usn != usn) return false;
            (peer.Room, peer.Me, me.Line) = (this, me, peer);
            // The first to come is host until he leaves or fails.
            host ??= me;
            var packet = server.Write();
            // Stands where a refusal carries SR_INVALID_USER.
            packet.Write((byte)0);
            packet.Write(me.NetId);
            packet.Write((ushort)0);            // nothing goes by UDP
            packet.Write(me.Team);
            packet.Write(me.Seat);
            packet.Write((uint)Average(card => card.Level));
            packet.Write((ushort)0);
            server.Send((ushort)WY_ENTER_ACK, peer);
            return true;
        }

        /// <summary>
        /// Sends the packet begun last, unchanged, to every seat with a connection.
        /// </summary>
        void ToAll(WYUSER_GAMESERVER_PROTOCOL message)
        {
            foreach (var one in all)
                if (one.Line != null) server.Send((ushort)message, one.Line);
        }

        // The newcomer hears of the whole room, the room of him.
        void Introduce(Combatant me, Packet packet)
        {
            // A refusal is silent: the Loadout stays empty, and Start then hangs up and gives the
            // seat to the computer.
            if (me.Loadout.Length > 0 || state != State.Gathering || !Loadout.IsWhole(packet.Rest)) return;
            // With a soldier or weapon that the others cannot make he would shoot unseen.
            string[] codes = Loadout.CodesOf(packet.Rest);
            if (!server.accounts.HasSoldier(me.Card.Usn, codes[0])) return;
            // The two weapons are items 6 and 7 of the record; an empty code is a slot left free
            // and passes.
            foreach (string weapon in codes.AsSpan(Loadout.FirstWeapon, Loadout.Weapons))
                if (weapon != "" && !server.accounts.Owns(me.Card.Usn, weapon)) return;
            // Set only after all checks, because a Loadout that is not empty tells Tick that this
            // player is ready.
            me.Loadout = packet.Rest.ToArray();
            me.Write(server.Write());
            foreach (var one in Clients)
                if (one != me) server.Send((ushort)WY_ENTER_NOTICE, one.Line!);

            // Contains the newcomer himself, whose Loadout was set above. Players who have not
            // told theirs are left out; their own introduction brings them later.
            var known = all.FindAll(one => one.Loadout.Length > 0);
            var list = server.Write();
            list.Write(host!.NetId);
            list.Write((byte)known.Count);
            foreach (var one in known) one.Write(list);
            server.Send((ushort)WY_USERLIST_NOTICE, me.Line!);
        }

        internal void Leave(GamePeer peer)
        {
            var me = peer.Me!;
            (peer.Room, peer.Me) = (null, null);
            // Only the connection that holds the seat may empty it.
            if (me.Line != peer) return;
            me.Line = null;
            // After the end he stays in the list: the result has been counted and sent.
            if (state == State.Over) return;
            int foes = PointsAgainst(me);
            all.Remove(me);
            if (state == State.Playing)
            {
                // Leaving a running match counts as a loss, unless the result has already been
                // reported.
                if (!reported) server.accounts.Abandon(kind, me.Result(MatchOutcome.Lost, foes));
                TellGone(me.NetId);
            }
            else gone.Add(me.NetId);
            if (host != me) return;
            // False sorts before true, so those who have not failed as hosts come first, and among
            // them the one heard last. With no client left the host is null. Before play nobody is
            // told here, as Play does it.
            host = Clients.OrderBy(one => one.IsPoorHost).ThenByDescending(one => one.Line!.LastHeard).FirstOrDefault();
            if (state == State.Playing) TellHost();
        }

        void TellGone(uint netId)
        {
            server.Write().Write(netId);
            ToAll(WY_EXIT_NOTICE);
        }

        // The new host goes on with the computer-controlled players where the old one left them.
        void TellHost()
        {
            if (host == null) return;
            var packet = server.Write();
            packet.Write(host.NetId);
            // Only living soldiers with a complete move are handed over, since the record has a
            // fixed layout; the others are left out of the count too.
            var moved = all.FindAll(one => one.IsAI && one.Alive && one.Move.Length == Combatant.MoveLength);
            packet.Write((byte)moved.Count);
            foreach (var one in moved)
            {
                packet.Write(one.NetId);
                packet.Write(one.Health);
                packet.Write(one.Move);
            }
            ToAll(WY_HOST_NOTICE);
            // The old host still owed these a place to come back, so the new one is asked again.
            foreach (var one in all)
                if (one.AwaitsPlaceSince > 0) TellReturn(one);
        }

        /// False when the room is no longer needed.
        internal bool Tick()
        {
            // Seconds in the present state, not in the match as a whole, because each change of
            // state resets the clock.
            float age = (Now - since) / 1000f;
            switch (state)
            {
                // Starts early once every seat, the computer's too, has a Loadout; otherwise after
                // GatherSeconds, with whoever is there.
                case State.Gathering when age > server.GatherSeconds || all.TrueForAll(one => one.Loadout.Length > 0): Start(); break;
                // Needs at least one who has loaded, so that Play never dismisses everybody for
                // being late.
                case State.Loading when Clients.Any(one => one.Loaded) && Clients.All(one => one.Loaded || IsTooLate(one, age)): Play(); break;
                case State.Playing: Run(age); break;
                case State.Over when age > SecondsAtResult:
                    foreach (var one in Clients.ToArray()) one.Line!.Close();
                    return false;
            }
            // A gathering room may be empty, as its players are still on their way. If nobody
            // came, Start turns all seats over to the computer and this line ends the room in the
            // same tick.
            return state == State.Gathering || Clients.Any();
        }

        // A program that says that it still loads gets the longest time; nobody waits so long for one that hangs.
        bool IsTooLate(Combatant one, float age) =>
            age > server.LoadSeconds || age > loadSeconds && IsSilent(one, server.HostSilenceSeconds);

        /// <summary>
        /// State and clock change together: age and IsSilent both count from here.
        /// </summary>
        void Enter(State next) => (state, since) = (next, Now);

        void Start()
        {
            foreach (var absent in all.FindAll(one => !one.IsAI && (one.Line == null || one.Loadout.Length == 0)))
            {
                // Hangs up without Dismiss, which would take him out of the list: the seat must
                // stay for the computer.
                if (absent.Line is { } line) HangUp(line, "it has not told what its player brings, or that is not his");
                absent.BecomeAI(kind.Mode, absent.Card.Exp, server.accounts.SoldierOf(absent.Card.Usn), server.accounts);
                absent.Write(server.Write());
                ToAll(WY_ENTER_NOTICE);
            }
            // The host's own seat may just have gone to the computer, which has no client to steer
            // the others.
            if (host is { IsAI: true }) host = Clients.FirstOrDefault();
            var packet = server.Write();
            packet.Write((uint)Average(card => card.Level));
            packet.Write(0u);
            ToAll(WY_GAMESTART_NOTICE);
            Enter(State.Loading);
        }

        // The clients must know who is gone and who is host before they begin: the host makes the computer's first moves.
        void Play()
        {
            // Copied first, because Dismiss removes from the list that Clients reads. It also puts
            // each of them among the gone, so this must come before they are told.
            foreach (var late in Clients.Where(one => !one.Loaded).ToArray()) Dismiss(late, "it has not loaded in time");
            foreach (var one in all)
                if (one.IsAI) TellHealth(one, server.accounts.HealthOf(one.Card.Level));
            gone.ForEach(TellGone);
            TellHost();
            // Begins an empty message; without it the clients would get the body of the host
            // notice again.
            server.Write();
            ToAll(WY_PLAY_START_NOTICE);
            Enter(State.Playing);
            if (kind.Mode == eModeType.Demolition) rounds = new(all, server.RoundSeconds, Now);
        }

        void Dismiss(Combatant one, string why)
        {
            var line = one.Line!;
            // Leaves first, which clears the peer's Room, so that the closing of the line does not
            // count him out a second time.
            Leave(line);
            HangUp(line, why);
        }

        // Counted from the start at the earliest: whoever loads says nothing.
        bool IsSilent(Combatant one, float seconds) => Now - Math.Max(one.Line!.LastHeard, since) > seconds * 1000;

        // A host that hangs would stop the computer's players and every respawn. One who only leaves the dead or the rounds waiting would do so
        // again.
        void WatchLines()
        {
            while (Clients.FirstOrDefault(one => IsSilent(one, server.SilenceSeconds)) is { } lost) Dismiss(lost, "it has been silent for too long");
            if (host == null) return;
            // Two ways to keep others waiting: no place named for somebody within PlaceSeconds, or
            // no next step of a demolition within JudgeSeconds.
            bool keepsWaiting = all.Exists(one => one.AwaitsPlaceSince > 0 && Now - one.AwaitsPlaceSince > server.PlaceSeconds * 1000)
                || rounds != null && !reported && rounds.IsOverdue(server.JudgeSeconds, Now);
            if (!keepsWaiting && !IsSilent(host, server.HostSilenceSeconds)) return;
            // Without a better candidate the old host keeps the role.
            if (Clients.FirstOrDefault(one => one != host && !one.IsPoorHost && !IsSilent(one, server.HostSilenceSeconds)) is not { } next)
                return;
            // Only keeping others waiting marks him for good. Who was merely silent for a moment
            // may become host again.
            host.IsPoorHost |= keepsWaiting;
            rounds?.WaitAnew(Now);
            host = next;
            TellHost();
        }

        void TellHealth(Combatant one, float health)
        {
            one.Health = one.FullHealth = health;
            var packet = server.Write();
            packet.Write(one.NetId);
            packet.Write(health);
            ToAll(WY_GAMELOAD_COMPLETE_NOTICE);
        }

        void Run(float age)
        {
            // A demolition is not ended by the clock here, nor told the remaining time below; its
            // rounds have their own.
            if (kind.Mode != eModeType.Demolition && age > seconds)
            {
                End();
                return;
            }
            WatchLines();
            foreach (var one in all)
                if (one.ReturnsAt > 0 && Now >= one.ReturnsAt) Return(one);
            if (kind.Mode != eModeType.Demolition && Now >= nextTime)
            {
                nextTime = Now + SecondsBetweenTimes * 1000;
                // Milliseconds left: 12.5 seconds into a match of 300 gives 287500. It cannot be
                // negative, since a match past its time has ended above.
                server.Write().Write((uint)((seconds - age) * 1000));
                ToAll(WY_PLAY_REMAIN_TIME_NOTICE);
            }
            if (Now < nextCheck) return;
            nextCheck = Now + SecondsBetweenChecks * 1000;
            server.Write();
            ToAll(WY_ALIVE_CHECK_ACK);
        }

        void Finish(Func<Combatant, MatchOutcome> outcome)
        {
            // A match is reported once; Leave reads the same mark to know whether going still
            // costs anything.
            if (reported) return;
            reported = true;
            server.accounts.Finish(kind, [.. Clients.Select(one => one.Result(outcome(one), PointsAgainst(one)))]);
        }

        MatchOutcome OutcomeFor(Combatant one) => WinnerFor(one) switch
        {
            Draw => MatchOutcome.Drawn,
            var winner => winner == one.Team ? MatchOutcome.Won : MatchOutcome.Lost,
        };

        // The result comes first: without it the clients take a won match for a lost one.
        void End()
        {
            Enter(State.Over);
            Finish(OutcomeFor);
            foreach (var one in Clients)
            {
                // Asked for each client anew, because without teams the answer depends on who
                // asks.
                byte winner = WinnerFor(one);
                server.Write().Write(winner);
                server.Send((ushort)WY_ROUND_END_NOTICE, one.Line!);
                var packet = server.Write();
                packet.Write(winner);
                packet.Write((byte)all.Count);
                foreach (var other in all)
                {
                    packet.Write(other.NetId);
                    // One byte on the wire: 300 kills are shown as 255 instead of wrapping to 44.
                    packet.Write((byte)Math.Min(other.Kills, byte.MaxValue));
                    packet.Write((byte)Math.Min(other.Deaths, byte.MaxValue));
                    packet.Write((byte)0);
                }
                server.Send((ushort)WY_GAMEEND_NOTICE, one.Line!);
            }
        }

        // Where everybody plays for himself, each client sees itself as team 0 and all others as team 1.
        byte WinnerFor(Combatant one)
        {
            if (kind.Teams) return points[0] == points[1] ? Draw : (byte)(points[0] > points[1] ? 0 : 1);
            // He wins with fewer than three ahead of him: two ahead makes him third and gives 0,
            // three ahead gives 1. Players who tie for third all win, and there is no draw.
            return (byte)(all.Count(other => other.Score.IsAheadOf(one.Score)) < WinningPlaces ? 0 : 1);
        }
    }
}
