using System.Net;
using System.Threading;

namespace Brisvale.LocalServer;

/// <summary>
/// Checking a password takes long on purpose, so only a few are checked at once. After a wrong one, whoever sent it has to wait before
/// the next try for that person, each time longer. Who has many addresses gains nothing by it: after some wrong tries, all devices on which that
/// person has never played wait together. Their own ones aren't held up by either.
/// </summary>
public sealed class SignInPace(TimeProvider clock)
{
    const int AtOnce = 2;

    /// <summary>Of one network: a class signs in together, and none that signs up without end keeps the others out.</summary>
    const int MostWaiting = 40;

    /// <summary>Wrong tries at a person from anywhere, until all strange devices wait together.</summary>
    const int FreeTries = 10;

    /// <summary>More than anybody can add within hours: else they would try other names until their tries at one are forgotten.</summary>
    const int MostRemembered = 1_000_000;

    static readonly TimeSpan LongestPause = TimeSpan.FromMinutes(15), Day = TimeSpan.FromDays(1);

    readonly SemaphoreSlim places = new(AtOnce);

    /// <summary>Without a place, it is what all strange devices have tried.</summary>
    readonly Dictionary<(string Person, string Place), (int Times, DateTimeOffset Until)> wrong = [];

    readonly Dictionary<string, Line> lines = [];

    /// <summary>With IPv6 each machine has any number of addresses, all in one network.</summary>
    public static string NetworkOf(IPAddress? address)
    {
        if (address is { IsIPv4MappedToIPv6: true }) address = address.MapToIPv4();
        var bytes = address?.GetAddressBytes() ?? [];
        return Convert.ToHexString(bytes.AsSpan(0, Math.Min(bytes.Length, 8)));
    }

    /// <summary>Checks a password in its turn, on a thread of its own: those of the server are for everybody else.</summary>
    /// <param name="person">Whose password it should be.</param>
    /// <param name="call">Who hangs up meanwhile leaves the line.</param>
    /// <param name="ownDevice">The device, if that person has played on it; else empty.</param>
    /// <param name="check">Slow.</param>
    public async Task<bool> Try(string person, Call call, string ownDevice, Func<bool> check)
    {
        (string, string)[] counts = ownDevice != "" ? [(person, "device " + ownDevice)] : [(person, call.Network), (person, "")];
        var line = Enter(call.Network);
        try
        {
            // The head of each line waits for a place: a long line leaves the others their turn.
            using var head = await Turn.Of(line.Head, call.HungUp);
            using var place = await Turn.Of(places, call.HungUp);
            // Only now: many tries sent together would all come before the first answer.
            if (counts.Any(HasToWait)) throw Refusal.TooMany();
            var isRight = await Task.Factory.StartNew(check, TaskCreationOptions.LongRunning);
            foreach (var who in counts) Count(who, isRight);
            return isRight;
        }
        finally
        {
            Leave(call.Network);
        }
    }

    Line Enter(string network)
    {
        lock (lines)
        {
            if (!lines.TryGetValue(network, out var line)) lines[network] = line = new Line();
            if (line.Length == AtOnce + MostWaiting) throw Refusal.TooMany();
            line.Length++;
            return line;
        }
    }

    void Leave(string network)
    {
        lock (lines)
            if (--lines[network].Length == 0)
                lines.Remove(network);
    }

    bool HasToWait((string, string) who)
    {
        lock (wrong) return wrong.TryGetValue(who, out var last) && clock.GetUtcNow() < last.Until;
    }

    void Count((string Person, string Place) who, bool isRight)
    {
        lock (wrong)
        {
            var now = clock.GetUtcNow();
            var (free, memory) = who.Place == "" ? (FreeTries, Day) : (0, LongestPause);
            // Yesterday's slips don't count against anybody.
            if (isRight || wrong.TryGetValue(who, out var old) && now > old.Until + memory) wrong.Remove(who);
            if (isRight) return;
            if (wrong.Count >= MostRemembered)
                foreach (var key in wrong.OrderBy(x => x.Value.Until).Take(MostRemembered / 2).Select(x => x.Key).ToList())
                    wrong.Remove(key);
            var times = wrong.GetValueOrDefault(who).Times + 1;
            var pause = times > free ? Math.Min(Math.Pow(2, times - free - 1), LongestPause.TotalSeconds) : 0;
            wrong[who] = (times, now + TimeSpan.FromSeconds(pause));
        }
    }

    /// <summary>Those of one network.</summary>
    sealed class Line
    {
        public SemaphoreSlim Head { get; } = new(AtOnce);

        /// <summary>With those who are checked.</summary>
        public int Length { get; set; }
    }

    sealed class Turn(SemaphoreSlim places) : IDisposable
    {
        public static async Task<Turn> Of(SemaphoreSlim places, CancellationToken hungUp)
        {
            try
            {
                await places.WaitAsync(hungUp);
                return new Turn(places);
            }
            catch (OperationCanceledException)
            {
                throw Refusal.BadRequest("who asked has hung up");
            }
        }

        public void Dispose() => places.Release();
    }
}
