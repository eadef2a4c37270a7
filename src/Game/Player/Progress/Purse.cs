using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// The points of the player's wolf. What is earned is added by the server. What is spent is stored as a new balance, so whoever sells
/// something reads the points first, and sells nothing while <see cref="Record.USER_POINT"/> is nothing.
/// </summary>
public static class Purse
{
    extension(World world)
    {
        /// <summary>Asks the server how many there are. With the answer they are in the record.</summary>
        public Asked Read_Points()
        {
            var (users, name) = (UserManager.In(world), world.Record.USER_NAME);
            return users.GetPoint(name).Then(users, reply => Store(world.Record, name, reply.Known(0)));
        }

        /// <summary>Pays for something, one thing after the other. The points are there until the server has taken them.</summary>
        public Asked Pay(int price)
        {
            var users = UserManager.In(world);
            return world.Pay(price, (name, balance) => users.SetPoint(name, balance - price).Then(users, reply =>
            {
                if (!reply.Failed)
                    users.UsedPointUp(name, price);
            }));
        }

        /// <summary>Buys what the server itself gives. It takes the points with it, or does neither.</summary>
        /// <param name="ask">For the player's wolf, which it is told.</param>
        public Asked Buy(int price, Func<string, Asked> ask) => world.Pay(price, (name, _) => ask(name));

        Asked Pay(int price, Func<string, int, Asked> ask)
        {
            var (users, record) = (UserManager.In(world), world.Record);
            if (record.USER_POINT is not { } balance || balance < price || users.Is_Paying)
                return users.Answer(Replies.GaveUp);
            var name = record.USER_NAME;
            users.Is_Paying = true;
            return ask(name, balance).Then(users, reply =>
            {
                users.Is_Paying = false;
                // Meanwhile something may have been earned.
                Store(record, name, reply.Failed ? null : record.USER_POINT - price);
            });
        }

        internal void Earn(int points, int ex, int honor)
        {
            var (users, record) = (UserManager.In(world), world.Record);
            if (record.USER_POINT is { } balance)
                record.USER_POINT = (int)Math.Min(int.MaxValue, (long)balance + points);
            users.SetHunt(record.USER_NAME, record.USER_POINT ?? points, ex, honor, points).Then(users, Forget_If_Failed(record));
        }
    }

    /// <summary>After a failure nobody here knows what the server has.</summary>
    static Action<Reply> Forget_If_Failed(Record record)
    {
        var name = record.USER_NAME;
        return reply =>
        {
            if (reply.Failed)
                Store(record, name, null);
        };
    }

    // The player may have chosen another wolf since.
    static void Store(Record record, string name, int? points)
    {
        if (record.USER_NAME == name)
            record.USER_POINT = points;
    }
}
