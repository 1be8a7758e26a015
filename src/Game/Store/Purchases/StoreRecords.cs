using System.Globalization;

namespace Brisvale.Game;

/// <summary>Reads the fields of products, offers and segments. What makes no sense raises a <see cref="FormatException"/> that names the field.</summary>
static class StoreRecords
{
    const float HighestPrice = 100_000;

    extension(JsonTree record)
    {
        public string Required(string key) => record[key]?.Text is { Length: > 0 } text ? text : throw new FormatException($"\"{key}\" is missing");

        /// <summary>0 for all that is no whole number.</summary>
        public int Whole(string key) => int.TryParse(record[key]?.Text, out var number) ? number : 0;

        /// <summary>0 when it is missing.</summary>
        public int Digits(string key) =>
            int.TryParse(record[key]?.Text ?? "0", NumberStyles.None, null, out var number) ? number : throw new FormatException($"\"{key}\" is no amount");

        /// <summary>0 when it is missing.</summary>
        public float Dollars(string key) =>
            float.TryParse(record[key]?.Text ?? "0", NumberStyles.Float, null, out var price) && price is >= 0 and <= HighestPrice
                ? price
                : throw new FormatException($"\"{key}\" is no price");

        /// <summary>From milliseconds; 0 for all that is no whole number.</summary>
        public int Seconds(string key) => long.TryParse(record[key]?.Text, out var time) ? (int)Math.Clamp(time / 1000, 0, int.MaxValue) : 0;

        public RewardsList Rewards() =>
            record["rewards"] is { IsList: false } ? throw new FormatException("\"rewards\" is no list") : new(record["rewards"] ?? new JsonTree());
    }
}
