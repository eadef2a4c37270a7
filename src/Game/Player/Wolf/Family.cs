using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Who belongs to the player's wolf, as the account server knows it: a partner, the unborn and the cubs.</summary>
public static class Family
{
    extension(World world)
    {
        /// <summary>
        /// Asks anew. With the answer it is in the record, and what was known holds while the server is silent. Whoever has been left
        /// hears of it, and does not stay in a home where nobody lives.
        /// </summary>
        public Asked Read_Family()
        {
            var (users, me) = (UserManager.In(world), world.Record);
            var name = me.USER_NAME;
            return users.GetMarry(name, me.USER_GENDER).Then(users, reply =>
            {
                if (reply.Failed || me.USER_NAME != name)
                    return;
                var partner = me.USER_PARTNER;
                // Of one who never married the server tells no more than that.
                (me.USER_PARTNER, me.USER_PREGNANCY, me.USER_MARRY_POSSIBLE) = (reply[1], reply.Number(2), reply[1] == "");
                Know_Cubs(me, reply[3]);
                if (partner == "" || me.USER_PARTNER == partner)
                    return;
                if (world.Territory.Kind == Territory_Kind.Home && !me.Has_Family)
                    Marriage.Lead_Out(world, partner);
                else
                    Popup_Notification.Show(world, world.Say(Texts.IsLeft, partner));
            });
        }

        /// <summary>There is neither partner nor cub any more.</summary>
        public void Forget_Family()
        {
            var me = world.Record;
            (me.USER_PARTNER, me.USER_PREGNANCY) = ("", 0);
            me.USER_MARRY_POSSIBLE = me.USER_MARRY_PROGRESS = false;
            Know_Cubs(me, "");
        }
    }

    extension(Record me)
    {
        /// <summary>Somebody else has a place in the home.</summary>
        public bool Has_Family => me.USER_PARTNER != "" || me.USER_PREGNANCY > 0 || me.USER_CUB_COUNT > 0;
    }

    static void Know_Cubs(Record me, string coats) =>
        (me.USER_CHILD, me.USER_CUB_COUNT) = (coats, coats.Split('@', StringSplitOptions.RemoveEmptyEntries).Length);
}
