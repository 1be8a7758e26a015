using System.Threading;

namespace Brisvale.LocalServer;

/// <summary>
/// Checking a password takes long on purpose, so only a few are checked at once. After a wrong one, whoever sent it has to wait before
/// the next try for that person, each time longer; the person's own device isn't held up by that.
/// </summary>
public sealed class SignInPace(TimeProvider clock)
{
    const int AtOnce = 2;

    /// <summary>Of one machine: none that signs up without end keeps the others out.</summary>
    const int MostWaiting = 8;

    const int MostRemembered = 10_000;

    static readonly TimeSpan LongestPause = TimeSpan.FromMinutes(15);

    readonly SemaphoreSlim places = new(AtOnce);
    readonly Dictionary<(string Person, string Address), (int Times, DateTimeOffset Until)> wrong = [];

    /// <summary>How many of each machine wait or are checked.</summary>
    readonly Dictionary<string, int> inside = [];

    /// <summary>Checks a password in its turn, on a thread of its own: those of the server are for everybody else.</summary>
    /// <param name="person">Whose password it should be.</param>
    /// <param name="address">Of the machine that tries.</param>
    /// <param name="check">Slow.</param>
    public async Task<bool> Try(string person, string address, Func<bool> check)
    {
        Enter(address);
        try
        {
            await places.WaitAsync();
            try
            {
                // Only now: many tries sent together would all come before the first answer.
                if (HasToWait((person, address))) throw Refusal.TooMany();
                var isRight = await Task.Factory.StartNew(check, TaskCreationOptions.LongRunning);
                Count((person, address), isRight);
                return isRight;
            }
            finally
            {
                places.Release();
            }
        }
        finally
        {
            Leave(address);
        }
    }

    void Enter(string address)
    {
        lock (inside)
        {
            var others = inside.GetValueOrDefault(address);
            inside[address] = others < AtOnce + MostWaiting ? others + 1 : throw Refusal.TooMany();
        }
    }

    void Leave(string address)
    {
        lock (inside)
            if (--inside[address] == 0)
                inside.Remove(address);
    }

    bool HasToWait((string, string) who)
    {
        lock (wrong) return wrong.TryGetValue(who, out var last) && clock.GetUtcNow() < last.Until;
    }

    void Count((string, string) who, bool isRight)
    {
        lock (wrong)
        {
            var now = clock.GetUtcNow();
            // Yesterday's slips don't count against anybody.
            if (isRight || wrong.TryGetValue(who, out var old) && now > old.Until + LongestPause) wrong.Remove(who);
            if (isRight) return;
            if (wrong.Count >= MostRemembered)
                foreach (var key in wrong.Where(x => x.Value.Until < now).Select(x => x.Key).ToList())
                    wrong.Remove(key);
            var times = wrong.GetValueOrDefault(who).Times + 1;
            wrong[who] = (times, now + TimeSpan.FromSeconds(Math.Min(Math.Pow(2, times - 1), LongestPause.TotalSeconds)));
        }
    }
}
