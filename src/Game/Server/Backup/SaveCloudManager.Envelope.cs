using System.Text.Json;

namespace Tavro.Server;

/// <summary>What a backup holds, and how it becomes saves again.</summary>
public abstract partial class SaveCloudManager
{
    /// <summary>A record in its short form, as JSON, under the key that it has in the preferences.</summary>
    public sealed class DataSaving
    {
        public string key = "", value = "";
    }

    public sealed class AllDataSaving
    {
        public List<DataSaving> listDataSaving = [];

        /// <summary>Fills it with the running game's records.</summary>
        public void InitData()
        {
            listDataSaving.Clear();
            ResourcesUtil.Instance.SavePlayerCreatePlayer();
            AddData(UtilityGame.DataCreatePlayerObscured, Json.Write(new ShortDataCreatePlayer(Manager.dataPlayerCreated)));
            AddData(UtilityGame.DataAccountObscured, Json.Write(new ShortDataAccount(Manager.dataAccount)));
            foreach (var hero in Manager.dataPlayerCreated.listPlayerCreated)
                AddData(UtilityGame.DataPlayerObscured + hero.indexCreate, Json.Write(new ShortDataPlayer(hero.dataPlayer!)));
            var others = new ShortDataOthers();
            others.SetData();
            AddData(UtilityGame.Session, Json.Write(others));
        }

        public void AddData(string key, string value)
        {
            if (listDataSaving.Exists(entry => entry.key == key)) Log.Error("Key is existed!!!");
            else listDataSaving.Add(new DataSaving { key = key, value = value });
        }

        /// <exception cref="FormatException">The text is damaged or too long.</exception>
        /// <exception cref="JsonException">It holds something else.</exception>
        public static AllDataSaving Unpack(string packed) => Read<AllDataSaving>(StringCompressor.DecompressString(packed));
    }

    /// <summary>Writes the records of an envelope into the preferences; the running game does not see them before it loads again.</summary>
    public static void WriteDataToLocal(AllDataSaving? allDataSaving)
    {
        if (allDataSaving is not null) new Saves(allDataSaving).Write();
    }

    static T Read<T>(string text) => Json.Read<T>(text) ?? throw new JsonException($"There is no {typeof(T).Name} in it.");

    /// <summary>The records of an envelope in their full form. Keys that this version does not know are passed over.</summary>
    sealed class Saves
    {
        readonly DataCreatePlayer? profile;
        readonly DataAccount? account;
        readonly Dictionary<int, DataPlayer> heroes = [];
        readonly ShortDataOthers? others;

        public Saves(AllDataSaving envelope)
        {
            foreach (var entry in envelope.listDataSaving)
            {
                if (entry.key == UtilityGame.DataCreatePlayerObscured) profile = new DataCreatePlayer(Read<ShortDataCreatePlayer>(entry.value));
                else if (entry.key == UtilityGame.DataAccountObscured) account = new DataAccount(Read<ShortDataAccount>(entry.value));
                else if (entry.key == UtilityGame.Session) others = Read<ShortDataOthers>(entry.value);
                else if (entry.key.Split(UtilityGame.DataPlayerObscured) is ["", var number] && int.TryParse(number, out var slot))
                    heroes[slot] = new DataPlayer(Read<ShortDataPlayer>(entry.value));
            }
        }

        /// <exception cref="InvalidDataException">It says why these cannot take the place of the player's saves.</exception>
        public void CheckFit()
        {
            if (profile is not { listPlayerCreated: [_, ..] created }) throw new InvalidDataException("It has no hero.");
            if (!created.TrueForAll(hero => heroes.ContainsKey(hero.indexCreate))) throw new InvalidDataException("A hero's record is missing.");
            if (!Manager.isTest && profile.GetIdAccount() != SocialManager.Instance.localUser.id) throw new InvalidDataException("It is another account's.");
        }

        public void Write()
        {
            if (profile is not null)
            {
                RecordStore.SaveUserData(profile);
                Preferences.SetString(UtilityGame.KeyIdUser, Manager.isTest ? SocialManager.Instance.localUser.id : profile.GetIdAccount() ?? "");
                // A tier that was reached on another device is not announced again.
                GameCounter.Instance.LastPremiumUser = (TypePremiumUser)GameCounter.Instance.GetAccumulateSpentLevel(profile.accumulateSpendLocal);
            }
            if (account is not null) RecordStore.SaveDataAccount(account);
            foreach (var (slot, hero) in heroes) RecordStore.SaveSlotData(slot, hero);
            others?.GetData();
        }
    }
}
